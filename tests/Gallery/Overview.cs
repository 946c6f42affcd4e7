using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// A button for each stage.
static class Overview
{
    public const string SceneName = "overview";

    public static Stage Stage { get; } = Stage.Of(SceneName, () => Sheet(new Vector2(430, 136), Stages.All.Select(DoorTo)));

    /// Things side by side, in as many rows as they need.
    public static SceneObject Sheet(Vector2 cell, IEnumerable<SceneObject> things)
    {
        var content = Group("Content", [.. things]).Fill();
        (content.LayoutRect!.AnchorMin, content.LayoutRect.Pivot) = (TopLeft, Top);
        content.Add<GridGroup>(grid =>
        {
            (grid.CellSize, grid.Spacing, grid.Columns) = (cell, new Vector2(24), (int)(1400 / (cell.X + 24)));
            (grid.Padding, grid.Alignment, grid.FitsHeight) = (new Vector4(24), Top, true);
        });
        return Group("Sheet", content).Fill().With<HitArea>().With<RectMask>().With<ScrollView>(view => view.Content = content.LayoutRect);
    }

    static SceneObject DoorTo(Stage stage) => Part("button-quiet", 430, text: stage.Name).AsButton(setUp: button => button.SetAction(() => Scenes.Load(stage.Name)));
}
