/*
 * Builds the objects of the jackpot mode and binds its classes. Build makes the ring first,
 * because the intro needs it as the target of its coin, then wires both into MarbixView. The view
 * and the intro stand side by side under one root, whose MarbixInstaller registers the view,
 * controller, repository, command and summary screen.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// The ring with the jackpot. Belongs behind the level's screen, as its rays reach over the whole marble.
public sealed class MarbixTemplate : Template
{
    const float Size = 420;

    protected override SceneObject Build()
    {
        var ring = Ring();
        var intro = new MarbleWindowTemplate(ring).Make();
        var sky = Group("Sky").Fill().With<SortingGroup>(group => group.SortingLayer = SortingLayerIds.Modals);
        var view = Group("Jackpot", ring, sky).Fill().With<AlphaGroup>().With<MarbixView>(it =>
        {
            (it.Group, it.Intro, it.Sky) = (it.Get<AlphaGroup>()!, intro.Get<ClipPlayer>()!, sky.Transform);
            (it.Jackpot, it.Lightning) = (ring.Get<MarbixJackpotView>()!, new LightningTemplate());
        }).Hidden();
        return Group("Marbix", view, intro).Fill().With<MarbixInstaller>();
    }

    static SceneObject Ring()
    {
        var rays = Part("jackpot-rays").Pin(Middle).Turning();

        var ring = Part("jackpot").Pin(Middle);
        // The order matters: MarbixJackpotView fills the quarters by index, clockwise from the
        // top. With four quarters and a fill of 0.5 they get 2, 1, 0 and -1, so the first two are
        // lit.
        var quarters = ring.GetAllInChildren<Image>(includeInactive: true).Where(image => image.Object.Name.StartsWith("jackpot-segment")).ToArray();
        for (var i = 0; i < quarters.Length; i++)
        {
            var quarter = quarters[i];
            (quarter.Type, quarter.FillMethod) = (ImageType.Filled, FillMethod.Radial90);
            // The left ones are mirrored pictures of the right ones.
            (quarter.FillOrigin, quarter.FillClockwise) = (i is 0 or 3 ? 0 : 1, i < 2);
        }
        // Has no size and sits on the hub, so that markers turn about the ring's centre.
        // MarbixJackpotView makes one for each segment and rotates it into place.
        var markers = Group("Markers").Sized(0, 0).Pin(Middle).With<MultiTemplateInstantiator>(it => it.TemplateToInstantiate = new TemplateOf(Marker));
        var coins = Label("", 100, "Straw", name: "Coins").Sized(270, 130).Pin(Middle, down: 62);
        (coins.Get<Text>()!.Wrap, coins.Get<Text>()!.AutoSize) = (false, true);
        var container = Group("CoinContainer", Icon("coin", 112).Pin(Middle, down: -48), coins).Sized(0, 0).Pin(Middle);
        // A sine of three turns that dies away, so the ring ends at 0, where it began; the first
        // swing reaches about 12.8. It moves the inner part, not the outer group that PlaceRing
        // positions, and the rays stay still. MarbixJackpotView triggers it by the name
        // "Decrement".
        var shake = new AnimationClip("Decrement", 0.5f)
            .Move(at => ring.LayoutRect!.SetAnchoredPositionX(14 * (1 - at) * MathF.Sin(at * 3 * MathF.Tau)), 0, 1, Ease.Linear);
        return Group("Ring", rays, ring.Holding(markers, container)).Sized(Size, Size).At(720, 536)
            .With<AlphaGroup>()
            .With<Animator>(animator => animator.AddShot("Decrement", shake))
            .With<MarbixJackpotView>(view =>
            {
                (view.Group, view.Animator, view.CoinText) = (view.Get<AlphaGroup>()!, view.Get<Animator>()!, coins.Get<Text>()!);
                (view.Quarters, view.CoinContainer) = (quarters, container.Transform);
                (view.GodRays, view.Markers) = (rays, markers.Get<MultiTemplateInstantiator>()!);
            });
    }

    /// Reaches from the hub over the upper part of the ring.
    static SceneObject Marker()
    {
        // The line is centred 170 above the hub of its parent without size, so turning the parent
        // carries it round the ring.
        var line = Group("Line").Sized(14, 58).Pin(Middle, down: -170).With<Image>(image => (image.CatchesInput, image.Color) = (false, Color.FromHex("#231D40")));
        return Group("Marker", line).Sized(0, 0).Pin(Middle);
    }
}

public sealed class MarbixInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // The view is built hidden, so the search has to include inactive objects.
        container.BindView<IMarbixView>(Object.GetInChildren<MarbixView>(includeInactive: true)!);
        container.BindController<IMarbixModeController, MarbixModeController>();
        container.BindRepository<IMarbixRepository, MarbixRepository>();
        container.Bind<IMarbixLevelCompleteCommand, MarbixLevelCompleteCommand>();
        container.BindSummaryScreen<IMarbixSummaryScreenController, MarbixSummaryScreenController, MarbixLevelResult>();
    }
}
