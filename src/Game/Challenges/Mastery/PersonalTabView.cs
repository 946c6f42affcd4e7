/*
 * Shows the player's own milestones as cells beside a progress bar and plays the claiming of a
 * reward. SetData fills the cells and builds a curve from points to bar values, which SetPoints
 * then reads, so SetData has to come first. A click travels from a cell's button through the
 * cell's event to the tab's event, carrying the cell's current data. AnimateClaim finds the cell
 * by reward id and lets it play the change.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

/// The player's own milestones beside the bar that climbs past them.
public sealed class PersonalTabView : TabContentView
{
    /// The bar is full at so many times the points of the last milestone.
    const float Beyond = 1.5f;

    /// <summary>
    /// Flat at 0 until SetData replaces it, so the bar stays empty if points arrive earlier.
    /// </summary>
    AnimationCurve _progress = AnimationCurve.Constant(0);

    public event Action<PersonalRewardView.Data>? ClaimClick;

    public Slider Slider { get; set; } = null!;
    public IReadOnlyList<PersonalRewardView> Cells { get; set; } = [];

    /// The bar's value beside each cell.
    public IReadOnlyList<float> CellValues { get; set; } = [];

    /// <summary>
    /// Milestones should come in rising order of points, because the curve's keys follow the list.
    /// Spare cells are hidden, milestones beyond the last cell are not shown, and CellValues needs
    /// an entry for each cell in use.
    /// </summary>
    public void SetData(IReadOnlyList<PersonalRewardView.Data> milestones)
    {
        var shown = Math.Min(Cells.Count, milestones.Count);
        var points = new List<Vector2> { Vector2.Zero };
        for (var i = 0; i < Cells.Count; i++)
        {
            Cells[i].Object.SetActive(i < shown);
            if (i >= shown) continue;
            Cells[i].SetData(milestones[i]);
            points.Add(new Vector2(milestones[i].Reward.MasteryPoints, CellValues[i]));
        }
        // Leaves room to climb past the last milestone: if that one asks for 200 points, the bar
        // is full at 300.
        points.Add(new Vector2(points[^1].X * Beyond, 1));
        _progress = new AnimationCurve([.. points.Select((point, i) => new CurveKey(point.X, point.Y, SlopeAfter(i), SlopeAfter(i)))]);

        // Each key already leans towards the next one.
        float SlopeAfter(int i)
        {
            // The last key has no next one and takes the slope of the stretch before it. With keys
            // (0, 0), (100, 0.3), (200, 0.6) and (300, 1) the slopes are 0.003, 0.003, 0.004 and
            // 0.004.
            var way = points[Math.Min(i + 1, points.Count - 1)] - points[Math.Min(i, points.Count - 2)];
            // Two keys at the same points would mean dividing by zero, so they get a flat slope.
            return way.X > 0 ? way.Y / way.X : 0;
        }
    }

    public void SetPoints(int points) => Slider.Value = _progress.Evaluate(points);

    public PersonalRewardView? FindCell(Guid id) => Cells.FirstOrDefault(cell => cell.RewardId == id);

    public void AnimateClaim(Guid id, Action onComplete)
    {
        // The callback runs even when no cell has this id, so a caller waiting for the end is not
        // left hanging.
        if (FindCell(id) is { } cell) cell.AnimateClaim(onComplete);
        else onComplete();
    }

    protected override void OnCreate()
    {
        foreach (var cell in Cells) cell.ClaimClick += milestone => ClaimClick?.Invoke(milestone);
    }
}

/// A milestone: what it asks for, what it brings, and whether it can be taken.
public sealed class PersonalRewardView : Component
{
    public enum RewardState
    {
        NotAvailable = 0,
        Available = 1,
        Claimed = 2,
    }

    public readonly record struct Data(BalanceMasteryChallengePersonalChallengeDTO Reward, RewardState State)
    {
        public Guid RewardId => Reward.Id;
        public bool IsClaimable => State == RewardState.Available;
    }

    const float Faded = 0.5f, ClaimDelay = 0.4f, ShrinkSeconds = 0.2f, GrowSeconds = 0.25f;

    Data _data;

    public event Action<Data>? ClaimClick;

    public Text RequiredText { get; set; } = null!;
    public TarvoButton ClaimButton { get; set; } = null!;

    /// What stands behind and beside the reward in each state.
    public SceneObject Inactive { get; set; } = null!;
    public SceneObject Active { get; set; } = null!;
    public SceneObject Claimed { get; set; } = null!;

    /// Lights up beside the cell once it is reached.
    public SceneObject Lamp { get; set; } = null!;

    public AlphaGroup Need { get; set; } = null!;
    public AlphaGroup Reward { get; set; } = null!;
    public ParticleSystem Particles { get; set; } = null!;

    /// <summary>
    /// Before SetData the struct is at its default and Reward is null, which gives an empty id
    /// instead of an exception.
    /// </summary>
    public Guid RewardId => _data.Reward?.Id ?? default;

    public void SetData(Data data)
    {
        _data = data;
        // Comes before the resets below, since a tween still running would write over the scales
        // and alphas they set.
        Tweens.Cancel(Object);
        Inactive.SetActive(data.State == RewardState.NotAvailable);
        Active.SetActive(data.State == RewardState.Available);
        Claimed.SetActive(data.State == RewardState.Claimed);
        Lamp.SetActive(data.State != RewardState.NotAvailable);
        foreach (var part in (ReadOnlySpan<SceneObject>)[Active, Claimed]) part.Transform.LocalScale = Vector3.One;
        RequiredText.Content = TextFormatter.Cash(data.Reward.MasteryPoints);
        ClaimButton.SetEnable(data.IsClaimable, visual: true);
        Need.Alpha = Reward.Alpha = data.State == RewardState.Claimed ? Faded : 1;
        // A claim leaves the reward shrunk to nothing, so its scale is restored. The old graphic
        // must go at once, as the loop ends only when the child count reaches 0.
        Reward.Transform.LocalScale = Vector3.One;
        while (Reward.Transform.ChildCount > 0) DestroyImmediate(Reward.Transform[0].Object);
        if (data.Reward.Rewards is [var reward, ..]) new RewardLineTemplate(reward).Make().Under(Reward.Object).Pin(Build.Middle);
    }

    /// The reward goes, and the cell closes behind it.
    public void AnimateClaim(Action? onComplete)
    {
        // Shrunk before it is switched on, so that it does not flash at full size.
        Claimed.Transform.LocalScale = Vector3.Zero;
        Claimed.SetActive(true);
        Particles.Play();
        // The steps follow by delay: the reward shrinks from 0.4 to 0.6 s, the active look and the
        // requirement go by 0.8 s, and the claimed look grows until 1.05 s, when onComplete is
        // called. The requirement returns at Faded, the alpha SetData gives a claimed cell.
        Tweens.Scale(Reward.Transform, 0, ShrinkSeconds).SetDelay(ClaimDelay);
        Tweens.Scale(Active.Transform, 0, ShrinkSeconds).SetDelay(ClaimDelay + ShrinkSeconds);
        Tweens.Alpha(Need, 0, ShrinkSeconds).SetDelay(ClaimDelay + ShrinkSeconds);
        Tweens.Value(0, Faded, GrowSeconds, alpha => Need.Alpha = alpha, Need).SetDelay(ClaimDelay + 2 * ShrinkSeconds);
        Tweens.Scale(Claimed.Transform, 1, GrowSeconds).SetEase(Ease.OutBack).SetDelay(ClaimDelay + 2 * ShrinkSeconds).OnComplete(onComplete);
    }

    protected override void OnCreate() => ClaimButton.SetAction(() => ClaimClick?.Invoke(_data));
}
