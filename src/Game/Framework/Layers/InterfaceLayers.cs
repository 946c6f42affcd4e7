using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// Builds the sheets of a scene's interface, from back to front, with what runs popups and overlays on them.
public static class InterfaceLayers
{
    /// Popups lie above the crossword; what a tutorial lifts (order 2) and its words (3) lie above the popups, but below what opens over these.
    const int PopupOrder = 1, OverlayOrder = 4, BlockerOrder = 10;

    public static UILayout Build()
    {
        var root = SceneObject.WithRect("Interface");
        root.Add<Canvas>(canvas => canvas.FillsWindow = true);
        var background = Sheet("Background", root);
        var main = Sheet("Main", root).With<SafeArea>();

        var popupSheet = Sheet("Popups", root, PopupOrder);
        var fade = Cover<Image, Fader>("Fade", popupSheet);
        fade.Get<Image>()!.Sprite = SpriteLibrary.Get("popup-dimmer");
        var singles = Sheet("Single", popupSheet).With<SafeArea>();
        var overlays = Sheet("Overlays", popupSheet, OverlayOrder).With<SafeArea>();
        var processing = Sheet("Processing", root, BlockerOrder);
        var blocker = Cover<HitArea, Blocker>("Blocker", Sheet("Blocked", root, BlockerOrder));

        var pool = Sheet("Pool", root);
        pool.SetActive(false);

        var placeholder = popupSheet.Add<Placeholder>(it =>
            (it.DefaultLayerPlaceholder, it.OverlayLayerPlaceholder, it.Pool) = (singles.Transform, overlays.Transform, pool.Transform));
        root.Add<PopupSystemInstaller>(it => (it.Placeholder, it.Fader) = (placeholder, fade));
        root.Add<StockPopupsInstaller>();
        var layout = root.Add<UILayout>(it =>
        {
            (it.BackgroundPlaceholder, it.MainPlaceholder, it.PopupPlaceholder) = (background.Transform, main.Transform, popupSheet.Transform);
            (it.ProcessingPlaceholder, it.Pool) = (processing.Transform, pool.Transform);
            (it.Fade, it.Blocker) = (fade.Object, blocker.Object);
        });
        root.Add<UISystemInstaller>(it => (it.Blocker, it.Layout) = (blocker, layout));
        return layout;
    }

    static SceneObject Sheet(string name, SceneObject parent, int? order = null)
    {
        var sheet = SceneObject.WithRect(name, parent.Transform);
        sheet.LayoutRect!.Stretch();
        if (order is { } above)
            sheet.Add<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayerIds.Modals, above));
        return sheet;
    }

    /// A graphic over the whole window, asleep until the scene runs.
    static T Cover<TGraphic, T>(string name, SceneObject parent) where TGraphic : Graphic, new() where T : Component, new()
    {
        var cover = Sheet(name, parent);
        cover.SetActive(false);
        cover.Add<TGraphic>();
        return cover.Add<T>();
    }
}
