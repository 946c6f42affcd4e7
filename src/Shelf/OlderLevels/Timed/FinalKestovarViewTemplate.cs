using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.OlderLevels;

/// Belongs behind the level's screen: lanterns hang there above the houses.
public sealed class FinalKestovarViewTemplate : Template
{
    /// Where the bar hangs, and how far it stands aside to make room for its clock.
    public const float BarHeight = 358, BarAside = 16;

    /// The clock hides so much of the bar's left end: the last seconds can be seen beside it.
    const float BehindClock = 70;

    internal static ColorGradient TimeColors => new(
        new(Color.FromHex("#E2483F"), 0.15f),
        new(Color.FromHex("#FFA62B"), 0.35f),
        new(Color.FromHex("#FFC94D"), 0.55f),
        new(Color.FromHex("#6CC46A"), 0.8f),
        new(Color.FromHex("#3FAE66"), 1));

    protected override SceneObject Build()
    {
        var intro = new ClockSceneTemplate().Make();
        var bar = Part("time-bar").Pin(Middle);
        var (fill, clock) = (bar.Transform.Find("timer-fill")!.Object, bar.Transform.Find("timer-clock")!.Object);
        fill.Under(Group("Way").Fill(left: BehindClock).Under(bar)).Fill(left: -BehindClock);
        clock.Transform.SetAsLastSibling();
        bar.With<Slider>(slider => (slider.Interactable, slider.Fill) = (false, fill.LayoutRect));

        var place = Group("TimerContainer", bar).Sized(0, 0).Pin(Top, down: BarHeight);
        place.LayoutRect!.SetAnchoredPositionX(BarAside);
        var view = Group("TimedLevel", new LanternCordsTemplate().Make(), place).Fill().With<AlphaGroup>().With<FinalKestovarView>(it =>
        {
            (it.Group, it.Intro, it.ObjectsContainer) = (it.Get<AlphaGroup>()!, intro.Get<ClipPlayer>()!, place);
            (it.TimerProgressbar, it.Progress) = (bar.LayoutRect!, bar.Get<Slider>()!);
            (it.ProgressImage, it.TimerIcon, it.ProgressAnimationGradient) = (fill.Get<Image>()!, clock.Get<Image>()!, TimeColors);
        }).Hidden();
        return Group("FinalKestovarTimed", view, intro).Fill();
    }
}
