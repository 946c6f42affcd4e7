/*
 * Shows the week and passes the player's clicks on; it decides nothing about points or prizes. The
 * controller pushes data in through the Set methods, which hand most of it to the two tab views,
 * and gets clicks back as events that OnCreate joins to the tabs and buttons. The template must
 * have filled the properties before OnCreate uses them. PlayRewardAnimation runs the night, the
 * gift box and the reward items side by side, kept in step by delays alone.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

public interface IMasteryChallengeView : IView, ICoordinatedView
{
    /// The place whose prize the player asks about.
    event Action<int>? GiftClick;

    event Action<Guid>? PersonalRewardClaimClick;
    event Action<int>? OnTabChangeEvent;

    void SetPersonalTabData(int points, string? playerName, IReadOnlyList<PersonalRewardView.Data> milestones);

    /// Without a reply it says why there is no leaderboard.
    void SetTournamentData(GetMasteryChallengeLeaderboardResponseModel? reply, bool completed);

    void SetTimer(TimeSpan remaining);

    /// 0 is the personal tab.
    void SelectTab(int index);

    /// Ends when all rewards have come out of the gift.
    void PlayRewardAnimation(int place, IReadOnlyList<BalanceRewardDTO> rewards, Action onComplete);

    void AnimateClaim(Guid id, Action onComplete);

    /// Where in the world a milestone shows its reward.
    Vector3? FindReward(Guid id);
}

public sealed class MasteryChallengeView : FadingScreenView, IMasteryChallengeView
{
    const float RewardsAfter = 4.28f, NextReward = 0.1f;

    /// Wider names are written smaller.
    const float LongestName = 450;

    /// <summary>
    /// Items of the last prize. They stay in the scene, faded out, until the next prize is played.
    /// </summary>
    readonly List<MasteryChallengeRewardItem> _rewardItems = [];

    public event Action<int>? GiftClick;
    public event Action<Guid>? PersonalRewardClaimClick;
    public event Action<int>? OnTabChangeEvent;

    public Text HeaderText { get; set; } = null!;
    public Text PointsText { get; set; } = null!;
    public Text TimerText { get; set; } = null!;
    public Text NameText { get; set; } = null!;

    /// The player's own points and place, for whoever points them out.
    public IReadOnlyList<SceneObject> PlayerBalance { get; set; } = [];

    public TabButton PersonalButton { get; set; } = null!;
    public TabButton TournamentButton { get; set; } = null!;
    public PersonalTabView PersonalTab { get; set; } = null!;
    public TournamentTabView TournamentTab { get; set; } = null!;

    /// Covers the screen while a prize is opened.
    public SimpleAnimation Fade { get; set; } = null!;

    public SceneObject BoxContainer { get; set; } = null!;
    public SceneObject RewardItems { get; set; } = null!;

    /// From one reward to the next.
    public float RewardsSpacing { get; set; } = 265;

    public void SetPersonalTabData(int points, string? playerName, IReadOnlyList<PersonalRewardView.Data> milestones)
    {
        PointsText.Content = TextFormatter.Cash(points, 1);
        // The parent is the header's Name group, so the portrait disappears with the name.
        NameText.Transform.Parent!.Object.SetActive(!string.IsNullOrEmpty(playerName));
        NameText.Content = playerName ?? "";
        // Must follow the content, whose width it measures: 300 stays 300, 600 becomes 450.
        NameText.Object.Get<LayoutItem>()!.PreferredWidth = MathF.Min(NameText.PreferredWidth, LongestName);
        PersonalTab.SetData(milestones);
        PersonalTab.SetPoints(points);
    }

    /// <summary>
    /// No reply and a reply without a leaderboard both reach the tab as null.
    /// </summary>
    public void SetTournamentData(GetMasteryChallengeLeaderboardResponseModel? reply, bool completed) => TournamentTab.SetData(reply?.Leaderboard, completed);

    /// <summary>
    /// Two days, 3 hours and 5 minutes give "2d : 3h : 5m"; 5 minutes and 9 seconds give "5m : 9s".
    /// Seconds show up in the last hour, and zero or less gives the finished text.
    /// </summary>
    public void SetTimer(TimeSpan remaining) => TimerText.Content =
        remaining <= TimeSpan.Zero ? TextSet.Finished.ToUpperInvariant()
        : (remaining.TotalDays > 1 ? $"{remaining.Days}d : " : "")
        + (remaining.TotalHours > 1 ? $"{remaining.Hours}h : {remaining.Minutes}m" : $"{remaining.Minutes}m : {remaining.Seconds}s");

    /// <summary>
    /// Any index but 0 picks the tournament.
    /// </summary>
    public void SelectTab(int index) => (index == 0 ? PersonalButton : TournamentButton).SetOn();

    public void PlayRewardAnimation(int place, IReadOnlyList<BalanceRewardDTO> rewards, Action onComplete)
    {
        foreach (var item in _rewardItems) Destroy(item.Object);
        _rewardItems.Clear();
        Fade.Play();
        // The box animation alone calls onComplete; the reward items report nothing back.
        TournamentTab.PlayRewardBoxAnimation(BoxContainer.Transform, place, onComplete);
        for (var i = 0; i < rewards.Count; i++)
        {
            var item = new MasteryChallengeRewardItemTemplate(rewards[i]).Instantiate<MasteryChallengeRewardItem>(RewardItems.Transform);
            // Centres the row and lets the items out one by one: three rewards stand at -265, 0
            // and 265 and start after 4.28, 4.38 and 4.48 s.
            item.PlayAnimation(RewardsSpacing * (i - (rewards.Count - 1) * 0.5f), RewardsAfter + NextReward * i);
            _rewardItems.Add(item);
        }
    }

    public void AnimateClaim(Guid id, Action onComplete) => PersonalTab.AnimateClaim(id, onComplete);

    /// <summary>
    /// Null when no cell shows this milestone.
    /// </summary>
    public Vector3? FindReward(Guid id) => PersonalTab.FindCell(id)?.Reward.Transform.Position;

    protected override void OnCreate()
    {
        HeaderText.Content = TextSet.MCViewProgressHeader;
        (PersonalButton.LabelText, TournamentButton.LabelText) = (TextSet.MCPersonal, TextSet.MCTournament);
        // The numbers must match the controller's PersonalTab and TournamentTab.
        PersonalButton.Selected += () => OnTabChangeEvent?.Invoke(0);
        TournamentButton.Selected += () => OnTabChangeEvent?.Invoke(1);
        TournamentTab.GiftClick += place => GiftClick?.Invoke(place);
        PersonalTab.ClaimClick += milestone => PersonalRewardClaimClick?.Invoke(milestone.RewardId);
        // The lambda reads PlayerBalance when the highlight is asked for, not when it is
        // registered.
        HighlightableObjectCache.Add(this, HighlightableObject.MasteryChallengePlayerBalance, _ => [.. PlayerBalance]);
        // A tab that isn't chosen is no more than words in the groove.
        HighlightableObjectCache.Add(this, HighlightableObject.MasteryChallengeGlobalTab, _ => [TournamentButton.Object, TournamentButton.Transform.Parent!.Object]);
        HighlightableObjectCache.Add(this, HighlightableObject.MasteryChallengeLeaderboard, TournamentTab);
    }

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);
}

/// A reward that comes out of the opened gift.
public sealed class MasteryChallengeRewardItem : Component
{
    const float SlideSeconds = 0.5f;

    public ClipPlayer Player { get; set; } = null!;

    public void PlayAnimation(float x, float delay)
    {
        var rect = LayoutRect!;
        // The item slides sideways from the centre and keeps its height. The clip is started by
        // OnStart, so the one delay holds for both slide and leap.
        Tweens.Start(rect, SlideSeconds, () => way => rect.AnchoredPosition = rect.AnchoredPosition with { X = x * (float)way })
            .SetEase(Ease.OutQuad).SetDelay(delay).OnStart(() => Player.Play());
    }
}
