/*
 * Lays out the top bar in four layers from back to front: the title's sign, the wood, the buttons
 * and counters, and empty marks whose positions tell where the game grid may begin. The outer
 * strip stretches with the window, while the inner groups keep their width of 1440. Build hands
 * the parts to TopBarView and adds two animators, which the view switches through the parameters
 * "ShowContent" and "Visible". The installer sits on the same object as the view and binds it from
 * there.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

/// The strip along the window's upper edge. Its content stays over the canvas, however wide the window is.
public sealed class TopBarTemplate : Template
{
    const float Width = 1440, Height = 164;

    /// How far the title's sign drops when it appears.
    const float Drop = 90;

    protected override SceneObject Build()
    {
        // The three keys share one place at the left, because the view's navigation methods show
        // at most one of them.
        var (home, back, settings) = (Key("home"), Key("back"), Key("settings"));
        var trophy = Key("trophy").At(1336, 77);
        var (coinIcon, masteryIcon) = (Icon("coin", 112).At(256, 82), Icon("mastery", 112).At(806, 82));
        var (coins, points) = (Counter("Coins", 462, 280), Counter("MasteryPoints", 1030, 330));
        var plus = Part("plus-button", called: "Shop").At(646, 79).AsFadingButton();

        // The whole counter leads to the shop too, except in the shop itself.
        var counter = Group("ShopIcon").Sized(400, 112).At(400, 82).AsFadingButton();
        // The extra parent lets the view switch off the counter's click area as a whole while the
        // plus stays.
        var shopIcon = Group("ShopIconParent", counter).Fill();

        // The order decides what lies on top: each counter's panel comes before its icon and
        // number, and the plus comes after the click area.
        var content = Group("Content",
            home, back, settings,
            Part("counter").At(444, 82), coinIcon, coins, shopIcon, plus,
            Part("counter").At(994, 82), masteryIcon, points,
            trophy).Sized(Width, Height).Pin(Top);
        var sign = Part("title-sign", text: "").At(Width / 2, 226).Named("ScreenTitle");
        var contextual = Group("ContextualViews", sign).Sized(Width, Height).Pin(Top);
        // The marks lie 296 and 516 below the top, so the additional one leaves 220 more above the
        // grid. TopBarGameGridBorder picks between them.
        var (border, additional) = (Group("GridBorder").At(Width / 2, 296), Group("AdditionalGridBorder").Sized(0, 0).At(Width / 2, 516));

        var borders = Group("GridBorders", border, additional).Sized(Width, Height).Pin(Top);

        // The title's sign comes out from behind the wood.
        return Strip(contextual, Part("top-bar", called: "Wood").Fill(), content, borders).With<TopBarView>(view =>
        {
            (view.HomeButton, view.BackButton, view.SettingsButton) = (ButtonOf(home), ButtonOf(back), ButtonOf(settings));
            (view.ShopButton, view.ShopIconButton, view.LeaderboardButton) = (ButtonOf(plus), ButtonOf(counter), ButtonOf(trophy));
            (view.CoinText, view.CoinIcon) = (coins.Get<Text>()!, coinIcon.Transform);
            (view.MasteryText, view.MasteryIcon) = (points.Get<Text>()!, masteryIcon.Transform);
            view.ShopIconParent = shopIcon;
            (view.ScreenTitle, view.ScreenTitleText) = (sign, sign.GetInChildren<Text>(includeInactive: true)!);
            (view.GridBorder, view.AdditionalGridBorder) = (border.Transform, additional.Transform);
            // With a drop of 0 the content only fades; the sign below also comes down from 90
            // above its place.
            view.TopBarAnimator = Switch(content, "ShowContent", 0, Ease.OutQuad);
            view.ContextualViewsAnimator = Switch(contextual, "Visible", Drop, Ease.OutBack);
        }).With<TopBarInstaller>();
    }

    static SceneObject Strip(params SceneObject[] layers)
    {
        var strip = Group("TopBar", layers);
        // Anchored to both upper corners, so a width delta of 0 means exactly the parent's width.
        var rect = strip.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (TopLeft, TopRight, Top);
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(0, Height), Vector2.Zero);
        return strip;
    }

    /// <summary>
    /// The place at the left is only a default; the trophy moves to 1336 with a second At.
    /// </summary>
    static SceneObject Key(string icon) => Part("bar-key", called: icon).Holding(Icon(icon, 80).Pin(Middle)).At(104, 77).AsFadingButton();

    static SceneObject Counter(string name, float x, float width) => Label("0", 52, "Cream", name: name).Sized(width, 88).At(x, 82);

    static TarvoButton ButtonOf(SceneObject part) => part.Get<TarvoButton>()!;

    /// Fades a group in and out; what hangs drops into its place.
    static Animator Switch(SceneObject group, string parameter, float drop, Ease ease)
    {
        var fade = group.Add<AlphaGroup>();
        var rect = group.LayoutRect!;
        return group.Add<Animator>(animator => animator.AddSwitch(parameter,
            new AnimationClip("Show", FadingScreenView.FadeSeconds).Move(SetAlpha, 0, 1).Move(SetHeight, drop, 0, ease),
            new AnimationClip("Hide", FadingScreenView.FadeSeconds).Move(SetAlpha, 1, 0).Move(SetHeight, 0, drop)));

        // A fading group still catches input and lets it through only at alpha 0, so an invisible
        // one doesn't cover what lies beneath.
        void SetAlpha(float alpha) => (fade.Alpha, fade.BlocksInput) = (alpha, alpha > 0);

        void SetHeight(float height) => rect.AnchoredPosition = new Vector2(0, height);
    }
}
