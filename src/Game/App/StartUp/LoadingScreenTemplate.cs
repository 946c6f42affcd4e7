/*
 * Builds the loading screen on a canvas of 1440 by 2560 and hands its pieces to BootstrapView,
 * which drives them from then on. It starts with the bar and the status text showing, while the
 * speed line, the login buttons and the blocker wait hidden for the view's calls.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.App;

/// What the player reads while the game is made ready.
public sealed class LoadingScreenTemplate : Template
{
    protected override SceneObject Build()
    {
        var bar = Bar().At(720, 2236);
        var status = Label("", 60, "Cream", name: "Status").Sized(1200, 90).At(720, 2348);
        var speed = Pale(Label("", 42, weight: 600, name: "Speed")).Sized(1200, 70).At(720, 2430).Hidden();
        // The order matters, because the view gets its buttons by position: platform, Facebook,
        // guest. Apple's text only holds the place until SetLoginType writes the one for the
        // running platform.
        var buttons = Group("SignIn",
            SignIn("button-theme", TextSet.AppleLogin, 2020), SignIn("button-theme", "Facebook", 2190), SignIn("button-lamp", TextSet.GuestLogin, 2360)).Fill();
        var blocker = Group("Blocker").Fill().With<HitArea>().Hidden();
        return Group("Loading", Group("Canvas", bar, status, speed, buttons).Sized(1440, 2560).Pin(Middle), blocker).Fill()
            .With<AlphaGroup>()
            .With<BootstrapView>(view =>
            {
                (view.ProgressBar, view.StatusText, view.SpeedText, view.Blocker) = (bar.Get<Slider>()!, status.Get<Text>()!, speed.Get<Text>()!, blocker);
                // The buttons are still hidden here, so a search without inactive objects could
                // miss them.
                var all = buttons.GetAllInChildren<TarvoButton>(includeInactive: true).ToArray();
                (view.PlatformButton, view.FacebookButton, view.GuestButton) = (all[0], all[1], all[2]);
            });
    }

    /// Small texts on the night.
    public static SceneObject Pale(SceneObject label)
    {
        label.Get<Text>()!.Color = Color.FromHex("#C9D8F5");
        return label;
    }

    static SceneObject SignIn(string part, string text, float y) => Part(part, 860, 140, text, text).AsButton().At(720, y).Hidden();

    /// The lit part ends half its height beyond the spark.
    internal static SceneObject Bar()
    {
        const float Height = 72, Half = Height / 2;
        var bar = Part("loading-bar");
        var (track, fill, spark) = (Layer("loading-track"), Layer("loading-fill"), Layer("loading-spark"));
        // The spark's centre travels along this way, which stops 36 short of the bar at both ends.
        // The fill is stretched by the same 36 on either side, so it reaches the bar's full width
        // again.
        var way = Group("Way").Fill(left: Half, right: Half).Under(bar);
        fill.Under(way).Fill(left: -Half, right: -Half);
        spark.Under(way).Pin(Left).LayoutRect!.Pivot = Middle;
        // The player can't drag the bar; its value comes from BootstrapView alone.
        return bar.With<Slider>(slider => (slider.Interactable, slider.Fill, slider.Handle) = (false, fill.LayoutRect, spark.LayoutRect));

        SceneObject Layer(string name) => bar.Transform.Find(name)!.Object;
    }
}
