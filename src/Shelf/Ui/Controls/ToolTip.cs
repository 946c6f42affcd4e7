using System.Numerics;
using KestovarWords.Engine;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Ui;

/// On which side of its target a bubble lies.
public enum RelativePosition
{
    Center = 0,
    Top = 1,
    Bottom = 2,
    Left = 3,
    Right = 4,
}

/// Without a target the bubble stays where its maker has put it.
public readonly record struct ToolTipData(
    Sprite? Icon, string ToolTipText, RelativePosition RelativePosition = RelativePosition.Center, LayoutRect? TargetTransform = null, bool StayInfinite = false);

/// A bubble that says a word about a part of the screen, and is gone after a moment. Each one shows once.
public sealed class ToolTip : Component
{
    const float Offset = 10;
    const float ShownSeconds = 2;
    const float FadeInSeconds = 0.15f;
    const float FadeOutSeconds = 0.5f;

    double _disableTime;

    public Image Icon { get; set; } = null!;
    public Text TooltipText { get; set; } = null!;
    public AlphaGroup CanvasGroup { get; set; } = null!;

    /// The bubble with all that keeps it away from its target.
    public LayoutRect TooltipTransform { get; set; } = null!;

    /// Points down to a target below the bubble until it is turned.
    public LayoutRect Tip { get; set; } = null!;

    public bool Active { get; private set; }

    public void InitializeAndShow(ToolTipData data)
    {
        Object.SetActive(true);
        Active = true;
        Icon.Sprite = data.Icon;
        Icon.Object.SetActive(data.Icon is not null);
        TooltipText.Content = data.ToolTipText;
        TurnTip(data.TargetTransform is null ? RelativePosition.Center : data.RelativePosition);
        if (data.TargetTransform is { } target) PlaceAsync(target, data.RelativePosition).AvoidUnobserved();
        CanvasGroup.Alpha = 0;
        Tweens.Alpha(CanvasGroup, 1, FadeInSeconds).SetEase(Ease.InExpo);
        if (data.StayInfinite) _disableTime = double.PositiveInfinity;
        else ResetTimer();
    }

    /// The bubble stays for its full time from now on.
    public void ResetTimer() => _disableTime = Time.Now + ShownSeconds;

    public void DisableTooltip()
    {
        if (!Active) return;
        Active = false;
        Tweens.Cancel(CanvasGroup);
        Tweens.Alpha(CanvasGroup, 0, FadeOutSeconds).OnComplete(() => Destroy(Object));
    }

    protected override void OnUpdate()
    {
        if (Time.Now >= _disableTime) DisableTooltip();
    }

    protected override void OnDisable() => Destroy(Object);

    /// Its own size is known only when the frame has been laid out; until then nobody sees it.
    async Task PlaceAsync(LayoutRect target, RelativePosition side)
    {
        await Frames.End();
        if (IsDestroyed || target.IsDestroyed) return;
        var distance = (target.Size + TooltipTransform.Size) / 2 + new Vector2(Offset);
        Transform.Position = target.Position + side switch
        {
            RelativePosition.Top => new Vector3(0, distance.Y, 0),
            RelativePosition.Bottom => new Vector3(0, -distance.Y, 0),
            RelativePosition.Left => new Vector3(-distance.X, 0, 0),
            RelativePosition.Right => new Vector3(distance.X, 0, 0),
            _ => Vector3.Zero,
        };
    }

    void TurnTip(RelativePosition side)
    {
        Tip.Object.SetActive(side != RelativePosition.Center);
        var (edge, degrees) = side switch
        {
            RelativePosition.Bottom => (Top, 180),
            RelativePosition.Left => (Right, 90),
            RelativePosition.Right => (Left, -90),
            _ => (Bottom, 0),
        };
        Tip.AnchorMin = Tip.AnchorMax = edge;
        Tip.LocalEulerAngles = new Vector3(0, 0, degrees);
    }
}

/// A word on a slip of paper, with room for an icon.
public sealed class ToolTipTemplate : Template
{
    const float IconSize = 64;

    /// How far the tip reaches out of the paper.
    const float TipLength = 24;

    protected override SceneObject Build()
    {
        var tip = Picture("toast-bubble-tip");
        // A little of it lies on the paper, so that no gap shows.
        (tip.LayoutRect!.Pivot, tip.LayoutRect.AnchoredPosition) = (new Vector2(0.5f, 0.94f), Vector2.Zero);
        var shadow = Picture("shadow-soft", alpha: 0.8f).Fill(-12, -2, -12, -22);
        var paper = Group("Paper", shadow, Picture("toast-bubble").Fill(), tip).Fill(TipLength, TipLength, TipLength, TipLength)
            .With<LayoutItem>(item => item.IgnoreLayout = true);
        var icon = Icon("info", IconSize).With<LayoutItem>(item => (item.PreferredWidth, item.PreferredHeight) = (IconSize, IconSize));
        var text = Label("", 48, weight: 700);
        var bubble = Group("ToolTip", paper, icon, text).With<AlphaGroup>();
        return bubble
            .With<HorizontalGroup>(row =>
            {
                (row.FitsWidth, row.FitsHeight, row.SizesChildren, row.Spacing) = (true, true, true, 20);
                row.Padding = new Vector4(TipLength + 44, TipLength + 24, TipLength + 44, TipLength + 24);
            })
            .With<ToolTip>(view =>
            {
                (view.Icon, view.TooltipText, view.CanvasGroup) = (icon.Get<Image>()!, text.Get<Text>()!, bubble.Get<AlphaGroup>()!);
                (view.TooltipTransform, view.Tip) = (bubble.LayoutRect!, tip.LayoutRect);
            });
    }
}
