/*
 * Builds the agreement screen: a description, one button each for the terms and the privacy
 * policy, the start button and a pale line at the foot. Build also hands the buttons, the scenery
 * and the loading screen's group to PolicyScreenView, which needs them before its Initialize runs.
 * The screen comes out hidden, and the view's Show brings it up.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.App;

public sealed class PolicyScreenTemplate(LoadingScenery scenery, SceneObject loadingScreen) : Template
{
    protected override SceneObject Build()
    {
        // The two buttons stand 223 to either side of 720, the middle of the 1440 wide canvas.
        var (terms, privacy) = (Page(TextSet.ToS, 497), Page(TextSet.PrivacyPolicy, 943));
        var start = Part("button-lamp-large", text: TextSet.Start, called: "Start").AsButton().With<PressedByEnter>().At(720, 2220);
        var canvas = Group("Canvas",
            Label(TextSet.ToSDescription, 48, "Cream", 700).Sized(1300, 70).At(720, 1908),
            terms,
            privacy,
            start,
            LoadingScreenTemplate.Pale(Label(TextSet.PrivacyPolicyBottomRights, 34, weight: 600)).Sized(1300, 50).At(720, 2408)).Sized(1440, 2560).Pin(Middle);
        return Group("Agreement", canvas).Fill().With<AlphaGroup>().With<PolicyScreenView>(view =>
        {
            (view.Group, view.Scenery, view.LoadingScreen) = (view.Get<AlphaGroup>()!, scenery, loadingScreen.Get<AlphaGroup>()!);
            (view.TermsButton, view.PrivacyButton, view.ConfirmButton) = (terms.Get<TarvoButton>()!, privacy.Get<TarvoButton>()!, start.Get<TarvoButton>()!);
        }).Hidden();
    }

    static SceneObject Page(string title, float x)
    {
        var button = Part("button-theme", 414, 104, title, title);
        var label = button.GetInChildren<Text>(includeInactive: true)!;
        // Both sizes are set, so that the label's maximum doesn't stay at the one that the button
        // part brings along.
        label.FontSize = label.MaxSize = 44;
        return button.AsButton().At(x, 2012);
    }
}
