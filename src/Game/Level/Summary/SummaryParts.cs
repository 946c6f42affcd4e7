using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// What the summaries of all levels are put together from.
static class SummaryParts
{
    /// Width of a fact where two and where three stand side by side, and the middle of its icon.
    public const float WideFact = 512, NarrowFact = 416, FactIcon = 96;

    /// Height of the letters of a level's coins.
    public const float GreatSum = 232;

    /// Clips beside the one with which a part comes in.
    public const string Leave = "Leave", AtOnce = "AtOnce";

    const float PopSeconds = 0.35f;

    /// How far the sum has shrunk when it reaches the top bar.
    const float ArrivalSize = 0.2f;

    /// Large letters that stand against the sky by their rim.
    public static SceneObject Title(float size, string color = "White", string name = "Title")
    {
        var label = Label("", size, color, name: name).Sized(1340, size * 1.43f);
        var text = label.Get<Text>()!;
        // A long title gets smaller letters, not a second line.
        (text.Wrap, text.AutoSize) = (false, true);
        text.Rim = new TextRim(Looks.Token("Ink"), text.FontSize * 0.2f, text.FontSize * 0.05f);
        return label;
    }

    /// A title that plays with its text.
    public static SimpleAnimationWithText AppearingText(SceneObject part)
    {
        var animation = Appearing<SimpleAnimationWithText>(part);
        (animation.Text, animation.ShowClip) = (part.GetInChildren<Text>(includeInactive: true)!, animation.Animation.DefaultClip);
        return animation;
    }

    /// Pops in, unless it gets clips of its own.
    public static T Appearing<T>(SceneObject part, params AnimationClip[] clips) where T : SimpleAnimation, new()
    {
        var player = part.Hidden().Add<ClipPlayer>();
        foreach (var clip in clips is [] ? [PopIn(part)] : clips) player.Add(clip);
        return part.Add<T>(it => it.Animation = player);
    }

    /// The sum with its coin, before rays that stay behind when it flies away.
    public static SceneObject Money(float size, float? leavesAfter = null)
    {
        var rays = Rays();
        rays.Transform.LocalScale = new Vector3(size / GreatSum);
        var coin = Icon("coin", size).With<LayoutItem>(item => (item.PreferredWidth, item.PreferredHeight) = (size, size));
        var label = Title(size, "Gold", "Amount");
        var amount = label.Get<Text>()!;
        amount.Color = Color.FromHex("#FFE08A");
        var sum = Group("Sum", coin, label).Fill().With<HorizontalGroup>(row => (row.SizesChildren, row.Spacing) = (true, size * 0.1f));
        return Group("Money", rays, sum).Sized(1300, size * 1.4f).Hidden().With<ClipPlayer>().With<SummaryMoneyRewardAnimation>(it =>
        {
            (it.Label, it.Text, it.Animation) = (sum.Transform, amount, it.Get<ClipPlayer>()!);
            (it.CurveX, it.CurveY) = (FlyingRewardTemplate.Across, FlyingRewardTemplate.Up);
            it.ShowClip = PopIn(sum).Move(FadeOf(rays), 0, 1);
            var leave = it.MoveDelay = leavesAfter ?? it.MoveDelay;
            var raysLeave = MathF.Max(leave - PopSeconds, 0);
            it.HideClip = new AnimationClip("Hide", leave + it.MoveDuration)
                .Move(FadeOf(rays), 1, 0, start: raysLeave, end: raysLeave + PopSeconds)
                .Move(scale => sum.Transform.LocalScale = new Vector3(scale), 1, ArrivalSize, Ease.InQuad, leave)
                .Move(FadeOf(sum), 1, 0, Ease.InExpo, leave);
            it.Animation.Add(it.ShowClip).Add(it.HideClip);
        });
    }

    /// The light behind a great win.
    public static SceneObject Rays() => Part("sunburst").Pin(Middle).Turning();

    /// Speed, points and the like: what it is about, and the value below.
    public static (SceneObject Panel, Text Value) Fact(string icon, string about, string sign = "")
    {
        const float Left = 184, SignWidth = 42;
        var value = Value("").Fill(left: Left + (sign == "" ? 0 : SignWidth), top: 66, right: 16, bottom: 4);
        var panel = Part("result", called: about).Hidden().Holding(
            Icon(icon, 124).Pin(Build.Left, right: FactIcon - 62),
            Label(about, 42, "Cream", 700, "About", TextAlignment.Left).Fill(left: Left, top: 22, right: 16, bottom: 82),
            Value(sign).Fill(left: Left, top: 66, bottom: 4),
            value);
        return (panel, value.Get<Text>()!);

        static SceneObject Value(string text)
        {
            var label = Label(text, 72, "Cream", name: "Value", alignment: TextAlignment.Left);
            (label.Get<Text>()!.Wrap, label.Get<Text>()!.AutoSize) = (false, true);
            return label;
        }
    }

    public static AnimationClip PopIn(SceneObject part)
    {
        return new AnimationClip("Show", PopSeconds)
            .Move(FadeOf(part), 0, 1)
            .Move(size => part.Transform.LocalScale = new Vector3(size), 0.7f, 1, Ease.OutBack);
    }

    public static AnimationClip FadeAway(SceneObject part) => new AnimationClip(Leave, PopSeconds).Move(FadeOf(part), 1, 0);

    /// Sets the strength of a part and all that lies on it.
    public static Action<float> FadeOf(SceneObject part)
    {
        var group = part.Get<AlphaGroup>() ?? part.Add<AlphaGroup>();
        return alpha => group.Alpha = alpha;
    }
}
