/*
 * Builds what the wager adds to the level's screen and binds the classes behind it. Build makes
 * the badge, the banner for a lost wager and the intro scene, then hands their components to
 * FinalKestovarAltView; Badge and Banner do the same for WagerView and MissedAnimation. Those
 * components have no parts of their own until this wiring has run. The installer sits on the root
 * group and finds the finished view below it.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// What the last level of a season adds to the level's screen. Belongs behind it: lanterns hang there above the houses.
public sealed class FinalKestovarAltTemplate : Template
{
    const float Width = 562, Height = 124;

    protected override SceneObject Build()
    {
        // The intro becomes a sibling of the view, not its child, so it can be seen while the view
        // itself is still hidden.
        var intro = new LastWindowTemplate().Make();
        var (badge, banner) = (Badge(), Banner());
        // The view scales this group from 0 to 1. It has no size and the badge is pinned to its
        // middle, so the badge grows out of its own centre.
        var container = Group("WagerContainer", badge).Sized(0, 0).Pin(Top, down: 380);
        var view = Group("Wager", new LanternCordsTemplate().Make(), container, banner).Fill().With<AlphaGroup>().With<FinalKestovarAltView>(it =>
        {
            (it.Wager, it.WagerContainer, it.Missed) = (badge.Get<WagerView>()!, container.Transform, banner.Get<MissedAnimation>()!);
            (it.Group, it.Intro) = (it.Get<AlphaGroup>()!, intro.Get<ClipPlayer>()!);
        }).Hidden();
        return Group("FinalKestovar", view, intro).Fill().With<FinalKestovarAltInstaller>();
    }

    static SceneObject Badge()
    {
        var (win, bet) = (Label("", 48, "Straw", name: "Win"), Label("", 76, "Cream", name: "Bet"));
        var sum = Group("Sum", win, bet).Sized(360, Height).At(341, Height / 2).With<HorizontalGroup>(row => (row.Spacing, row.SizesChildren) = (26, true));
        var condition = Part("price-tag", 346, 62, text: "").At(Width / 2, 134);
        var conditionText = condition.GetInChildren<Text>(includeInactive: true)!;
        conditionText.FontSize = conditionText.MaxSize = 36;
        var hasBet = Part("wager", called: "HasBet").Pin(Middle).Holding(sum, condition);
        var noBet = Part("wager", text: "", called: "NoBet").Pin(Middle);
        // Both faces use the same part, and this one goes without the coin. The part must keep a
        // child named "coin", or the lookup finds nothing to switch off.
        noBet.Transform.Find("coin")!.Object.SetActive(false);
        var noBetText = noBet.GetInChildren<Text>(includeInactive: true)!;
        noBetText.FontSize = noBetText.MaxSize = 56;

        // Only the faces carry the alpha group. The strike stays outside it, so the red line keeps
        // its full strength when a lost wager fades to half.
        var faces = Group("Faces", hasBet, noBet).Sized(Width, Height).Pin(Middle).With<AlphaGroup>();
        var strike = Part("wager-strike").Pin(Left);
        return Group("WagerView", faces, strike).Sized(Width, Height).Pin(Middle).With<WagerView>(view =>
        {
            (view.CanvasGroup, view.BetBlock, view.NoBetBlock, view.RedLine) = (faces.Get<AlphaGroup>()!, hasBet, noBet, strike.Transform);
            (view.BetText, view.WinText) = (bet.Get<Text>()!, win.Get<Text>()!);
            (view.DescriptionText, view.NoBetText) = (conditionText, noBetText);
        });
    }

    /// A coin that breaks over a red ribbon, in front of the crossword.
    static SceneObject Banner()
    {
        // CoinY counts downwards, so -204 lies above the root's middle. Anchored positions count
        // upwards, which is why Coin negates it to 204. BreaksAt equals the 0.4 seconds in which
        // MissedAnimation scales the banner up: the coin breaks as the banner reaches full size.
        const float CoinSize = 0.66f, CoinY = -204, Apart = 24, BreaksAt = 0.4f, BreakSeconds = 0.25f;
        var night = Picture("glow-soft-round", "BackgroundGradient4", 0.935f).Sized(1800, 860).Pin(Middle, down: CoinY + 60);
        var (whole, left, right) = (Coin("coin-great"), Coin("coin-broken-left"), Coin("coin-broken-right"));
        var splinters = Group("Splinters").Pin(Middle, down: CoinY).With<ParticleSystem>(it =>
        {
            (it.Sprite, it.Duration, it.Rate, it.Burst, it.Spread) = (SpriteLibrary.Get("coin-splinter"), 0.1f, 0, 9, new Vector2(60));
            (it.StartLifetime, it.StartSpeed, it.Direction, it.Gravity) = (0.9f, (350, 700), (10, 170), new Vector2(0, -1500));
            (it.StartSize, it.StartRotation, it.Spin) = ((0.4f, 0.9f), (0, 360), (-360, 360));
            // With a life of 0.9 seconds, a splinter stays opaque for 0.63 and then fades out.
            it.AlphaOverLife = AnimationCurve.Linear((0, 1), (0.7f, 1), (1, 0));
        });
        var ribbon = Part("wager-lost", text: TextSet.WagerLost).Pin(Middle);
        var root = Group("Root", night, whole, left, right, splinters, ribbon).Pin(Middle, down: -301);
        // The step at 0 puts the whole coin back, so the clip can be played again. From 0.4
        // seconds the halves part, to end 24 to either side, tilted by 11 and -13 degrees.
        var crack = new AnimationClip("Crack", BreaksAt + BreakSeconds)
            .At(0, () => Break(false))
            .At(BreaksAt, () => Break(true))
            .Move(at => Tip(left, -Apart * at, 11 * at), 0, 1, Ease.OutBack, BreaksAt)
            .Move(at => Tip(right, Apart * at, -13 * at), 0, 1, Ease.OutBack, BreaksAt);
        return Group("Missed", root).Fill().With<SortingGroup>(group => group.SortingLayer = SortingLayerIds.Modals)
            .With<ClipPlayer>(player => player.Add(crack))
            .With<MissedAnimation>(it => (it.AnimationRoot, it.Crack) = (root.Transform, it.Get<ClipPlayer>()!));

        static SceneObject Coin(string sprite)
        {
            var coin = Picture(sprite);
            // Position, scale and tilt refer to the sprite's own pivot, so the three pictures
            // share one spot whatever their sizes.
            coin.LayoutRect!.Pivot = SpriteLibrary.Get(sprite).Pivot;
            (coin.LayoutRect.AnchoredPosition, coin.Transform.LocalScale) = (new Vector2(0, -CoinY), new Vector3(CoinSize));
            return coin;
        }

        void Break(bool broken)
        {
            whole.SetActive(!broken);
            left.SetActive(broken);
            right.SetActive(broken);
            if (broken) splinters.Get<ParticleSystem>()!.Play();
        }

        static void Tip(SceneObject half, float right, float degrees)
        {
            half.LayoutRect!.SetAnchoredPositionX(right);
            half.Transform.LocalEulerAngles = new Vector3(0, 0, degrees);
        }
    }
}

public sealed class FinalKestovarAltInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // Build hides the view's group, so the search has to include inactive objects.
        container.BindView<IFinalKestovarAltView>(Object.GetInChildren<FinalKestovarAltView>(includeInactive: true)!);
        container.BindController<IFinalKestovarAltModeController, FinalKestovarAltModeController>();
        container.BindRepository<IFinalKestovarAltSettingsRepository, FinalKestovarAltSettingsSettingsRepository>();
        container.Bind<IFinalKestovarAltLevelCompleteCommand, FinalKestovarAltLevelCompleteCommand>();
        container.BindPopup<IFinalKestovarAltBetPopupController, FinalKestovarAltBetPopupController, FinalKestovarAltBetPopupView>(
            new FinalKestovarAltBetPopupTemplate());
        container.BindSummaryScreen<IFinalKestovarAltSummaryScreenController, FinalKestovarAltSummaryScreenController, FinalKestovarAltLevelResult>();
    }
}
