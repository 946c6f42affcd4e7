/*
 * Builds the board's object tree and hands its parts to GridContainer and GridView, whose
 * properties stay null until then. The frame and the block start hidden: GridContainer shows the
 * first when a word is selected, GridView the second on Block.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Crossword;

/// The empty board.
public sealed class GridTemplate : Template
{
    protected override SceneObject Build()
    {
        var (edges, walls, frame) = (Group("Edges"), Group("Walls"), Part("word-frame").Hidden());
        var wall = Group("Wall", edges, walls).With<AlphaGroup>();
        var container = Group("Cells", wall, frame).With<GridContainer>(it =>
            (it.Edges, it.Walls, it.Frame) = (edges.Transform, walls.Transform, frame.LayoutRect!));
        // In front of the resting cells.
        var block = Group("Block").With<BoxCollider>().With<SortingGroup>(group => group.SortingLayer = SortingLayerIds.Modals).Hidden();
        // The block's collider gets no size here; GridView.Fit sets it once Init runs.
        return Group("Grid", container, block).With<GridView>(view =>
            (view.Container, view.Wall, view.BlockObject, view.Projectile) = (container.Get<GridContainer>()!, wall.Get<AlphaGroup>()!, block, new SparkProjectileTemplate()));
    }
}
