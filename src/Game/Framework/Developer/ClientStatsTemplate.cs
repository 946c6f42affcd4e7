/*
 * Builds three empty labels and hands their texts to a ClientStatsDisplay, which fills them by
 * index, so their order decides where each stat appears. Only the inner group is hidden; the
 * canvas around it takes no input.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Framework;

/// Three figures in the window's lower left corner, above everything. Hidden until somebody asks for them.
public sealed class ClientStatsTemplate : Template
{
    const int AboveTheGame = 80;
    const float Width = 300, LineHeight = 48;

    protected override SceneObject Build()
    {
        // Lines are stacked upwards, 24, 72 and 120 from the bottom, so the first stat is lowest.
        var texts = Enumerable.Range(0, 3).Select(static line =>
            Label("", 34, "Cream", name: "Figure", alignment: TextAlignment.Left).Sized(Width, LineHeight).Pin(BottomLeft, right: 24, down: -24 - line * LineHeight)).ToArray();
        var stats = Group("ClientStats", texts).Fill().With<ClientStatsDisplay>(display => display.Texts = [.. texts.Select(text => text.Get<Text>()!)]).Hidden();
        return Group("Stats", stats).With<Canvas>(canvas =>
            (canvas.FillsWindow, canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder, canvas.ReceivesInput) = (true, true, SortingLayerIds.Modals, AboveTheGame, false));
    }
}
