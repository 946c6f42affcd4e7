/*
 * Builds the gallery's start screen: a title and a grid of buttons for each group in Stages, all
 * in one scrolling column. The tree is made when the scene is built, not when Stage is first read,
 * because Stage.Of only keeps the delegate. Sheet lends the same scrolling grid to stages that
 * show many things at once.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// A button for each stage, below the name of its group.
static class Overview
{
    public const string SceneName = "overview";

    const float Width = 1400, Gap = 24;

    public static Stage Stage { get; } = Stage.Of(SceneName, () => Scrolled([.. Stages.Groups.SelectMany(static group => new[]
    {
        Label(group.Title, 72, "Cream").Sized(Width, 130),
        Grid(new Vector2(430, 136), group.Stages.Select(DoorTo)),
    })]));

    /// Things side by side, in as many rows as they need.
    public static SceneObject Sheet(Vector2 cell, IEnumerable<SceneObject> things) => Scrolled(Grid(cell, things));

    /// <summary>
    /// The columns are what fits in Width with a gap counted for each cell: 1400 / (430 + 24) is
    /// 3.08, so 3. A cell wider than 1376 would give none.
    /// </summary>
    static SceneObject Grid(Vector2 cell, IEnumerable<SceneObject> things) =>
        Group("Grid", [.. things]).Sized(Width, 0).With<GridGroup>(grid =>
            (grid.CellSize, grid.Spacing, grid.Columns, grid.FitsHeight) = (cell, new Vector2(Gap), (int)(Width / (cell.X + Gap)), true));

    static SceneObject Scrolled(params SceneObject[] rows)
    {
        var content = Group("Content", rows).Fill();
        (content.LayoutRect!.AnchorMin, content.LayoutRect.Pivot) = (TopLeft, Top);
        content.Add<VerticalGroup>(column => (column.Spacing, column.Padding, column.Alignment, column.FitsHeight) = (Gap, new Vector4(Gap), Top, true));
        return Group("Sheet", content).Fill().With<HitArea>().With<RectMask>().With<ScrollView>(view => view.Content = content.LayoutRect);
    }

    static SceneObject DoorTo(Stage stage) => Part("button-quiet", 430, text: stage.Name).AsButton(setUp: button => button.SetAction(() => Scenes.Load(stage.Name)));
}
