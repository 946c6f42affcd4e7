/*
 * Builds the offers screen and registers everything the offers need. The template lays out the
 * scenery, the panel for no offers and the panel with strip and navigation, then hands these to
 * LTOView, which makes the packs itself later. The installer sits on the same object as that view
 * and binds it together with the screen, the lobby button, the repositories and the popup.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;
using static KestovarWords.Ui.Scenery;

namespace KestovarWords.Economy;

/// A street of houses, each with an offer, under two lamps.
public sealed class OffersTemplate : Template
{
    /// <summary>
    /// The canvas keeps this size in the middle, while the group around it fills the window. At a
    /// width of 1440 one pack fits (1440 / 1200, rounded down), from 2400 on two.
    /// </summary>
    const float Width = 1440, Height = 2560, StreetTop = 1937, PackScale = 0.86f, PackDistance = 1200;

    protected override SceneObject Build()
    {
        var strip = Group("Strip").Sized(100, 100).At(Width / 2, 1215);
        var navigation = NavigationPanelView.Build().At(Width / 2, 2140);
        var offers = Group("Offers", strip, navigation).Fill();

        // Header and description start empty; LTOView writes their texts when it is created.
        var header = Label("", 76, name: "Header").Sized(1120, 110).Pin(Top, down: 76);
        header.Get<Text>()!.AutoSize = true;
        var description = Label("", 60, "SoftInk", 700, "Description").Sized(1000, 300).Pin(Middle, down: 246);
        var nothing = Part("popup", 1220, 900, called: "NoOffers").At(Width / 2, 1180).Holding(
            Icon("clock", 150).At(610, -44), header, Icon("offer", 260).Pin(Middle, down: -84), description).Hidden();

        var canvas = Group("Canvas",
            Ground(StreetTop), PoolOfLight(720, 2400, 1520), Part("street-lamp").At(132, 2162), Part("street-lamp").At(1308, 2162), Standing("cat", 1150, 2404),
            nothing, offers).Sized(Width, Height).Pin(Middle);
        return Group("LimitedTimeOffers", canvas).Fill().With<AlphaGroup>().With<LTOView>(view =>
            {
                (view.NoOfferPanel, view.NoOfferHeader, view.NoOfferDescription) = (nothing, header.Get<Text>()!, description.Get<Text>()!);
                (view.OffersPanel, view.Strip, view.Navigation) = (offers, strip.Transform, navigation.Get<NavigationPanelView>()!);
                (view.PackTemplate, view.PackDistance, view.PackScale) = (new LTOPackTemplate(isPiledUp: true), PackDistance, PackScale);
            })
            .With<OffersInstaller>()
            .Hidden();
    }
}

public sealed class OffersInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // Finds the view only because the template adds both components to one group.
        container.BindView<ILTOView>(Get<LTOView>()!);
        // The same state that OffersButton returns when pressed, so this binding is what makes the
        // button lead here.
        container.BindScreen<ILTOViewController, LTOViewController>(GameState.LimitedTimeOffer);
        container.BindLobbyButton<OffersButton>();
        container.BindRepository<ILTOBalanceRepository, LTOBalanceRepository>();
        container.BindRepository<ILTOPlayerRepository, LTOPlayerRepository>();
        container.BindController<ILTOController, LTOController>();
        container.BindPopup<ILTOPopupController, LTOPopupController, LTOPopupView>(new LTOPopupTemplate());
    }
}
