/*
 * Builds a row of GameGridBuilder.Width tiles and hands them to a GameGridRow in order, so a
 * tile's index is its place in the row. BuildTile stacks the pictures and the letter in a body and
 * wires up the components, and Animate gives the animator its switches and shots. These change
 * only transparency and the body's scale.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.OlderLevels;

/// As many tiles as a row can have. Those without a letter are not seen.
public sealed class GameGridRowTemplate : Template
{
    const float Side = 150, WallSide = 172, WallEdge = 17;

    protected override SceneObject Build()
    {
        var tiles = Enumerable.Range(0, GameGridBuilder.Width).Select(static i => BuildTile().Named("Tile" + i)).ToArray();
        return Group("Row", tiles).Sized(0, 0).With<GameGridRow>(row => row.Tiles = [.. tiles.Select(static tile => tile.Get<GameGridTile>()!)]);
    }

    /// <summary>
    /// The order of the components matters: Tile looks up the Animator, and GameGridTile looks up
    /// both Tile and BoxCollider, so each must already be there. The collider sits on the outer
    /// object, so shrinking the body doesn't change it.
    /// </summary>
    static SceneObject BuildTile()
    {
        // Walls lie below all tiles and their edges below all walls, so that neighbours join.
        var (edge, wall) = (Sorted(Wall("cell-wall-edge"), -3), Sorted(Wall("cell-wall"), -2));
        // The edge is as large as the wall and lies below it, so only the strip shifted out by
        // this distance can be seen.
        edge.LayoutRect!.SetAnchoredPositionY(-WallEdge);
        var (pulse, dark) = (Sorted(Picture("cell-reveal-glow").With<AlphaGroup>(), -1), Sorted(Part("cell-dark"), -1));
        var (lit, glow, selected) = (Face("cell-lit"), Face("cell-selected-light"), Face("cell-selected"));
        var letter = Sorted(Label("", 90, name: "Letter").Sized(Side, Side).With<AlphaGroup>(), 0);
        var body = Group("Body", edge, wall, pulse, dark, lit, selected, glow, letter).Sized(Side, Side).With<AlphaGroup>();
        return Group("Tile", body).Sized(Side, Side)
            .With<BoxCollider>()
            .With<Animator>(animator => Animate(animator, body, lit, selected, letter, pulse))
            .With<Tile>(tile =>
            {
                (tile.Animator, tile.Letter, tile.PulseGlow) = (tile.Get<Animator>()!, letter.Get<Text>()!, pulse.Get<Image>()!);
                (tile.Filled, tile.Selected, tile.SelectedGlow) = (lit.Get<Image>()!, selected.Get<Image>()!, glow.Get<Image>()!);
                tile.Sprites = [tile.Filled, tile.Selected, tile.SelectedGlow];
            })
            .With<GameGridTile>(tile => (tile.Tile, tile.Collider) = (tile.Get<Tile>()!, tile.Get<BoxCollider>()!));

        static SceneObject Face(string sprite) => Sorted(Picture(sprite).With<AlphaGroup>(), 0);

        // Corners as round as those of a whole word's wall would leave notches between two tiles.
        static SceneObject Wall(string sprite)
        {
            const float Corners = 0.5f;
            // Built at 172 / 0.5 = 344 and scaled by half, the wall is 172 wide again but its
            // corners are half as round. It reaches (172 - 150) / 2 = 11 beyond the tile on each
            // side.
            var wall = Picture(sprite).Sized(WallSide / Corners, WallSide / Corners);
            wall.Transform.LocalScale = new Vector3(Corners, Corners, 1);
            return wall;
        }

        static SceneObject Sorted(SceneObject part, int order) =>
            part.Pin(Middle).With<SortingGroup>(group => (group.SortingLayer, group.SortingOrder) = (SortingLayerIds.Modals, order));
    }

    /// A tile is dark until its letter is known, and bright while its word is selected.
    static void Animate(Animator animator, SceneObject body, SceneObject lit, SceneObject selected, SceneObject letter, SceneObject pulse)
    {
        // Fading the whole body hides walls and letter at once, which is how a place without a
        // letter vanishes from the row.
        var group = body.Get<AlphaGroup>()!;
        animator
            .AddSwitch("Fillable", Fade("Show", group, 1), Fade("Hide", group, 0))
            .AddSwitch("Filled", new AnimationClip("Fill", 0.2f).Move(Fill, 0, 1), new AnimationClip("Empty", 0.1f).Move(Fill, 1, 0))
            .AddSwitch("Selected", Fade("Select", selected.Get<AlphaGroup>()!, 1), Fade("Deselect", selected.Get<AlphaGroup>()!, 0))
            .AddShot("Pulse", new AnimationClip("Pulse", 0.4f).Follow(alpha => pulse.Get<AlphaGroup>()!.Alpha = alpha, AnimationCurve.EaseInOut((0, 0), (0.15f, 1), (0.4f, 0))))
            .AddShot("PrepareDisappear", new AnimationClip("Shrink", 0.2f).Move(SetSize, 1, 0.92f))
            .AddShot("Disappear", new AnimationClip("Disappear", 0.25f).Move(SetSize, 0.92f, 0, Ease.InBack));
        // The pulse clip ends at 0 but doesn't run until it is called for, so without this the
        // glow would show from the start.
        pulse.Get<AlphaGroup>()!.Alpha = 0;

        // The letter fades with the bright face, so an empty tile shows just the dark one beneath.
        void Fill(float alpha) => lit.Get<AlphaGroup>()!.Alpha = letter.Get<AlphaGroup>()!.Alpha = alpha;

        // "PrepareDisappear" ends at 0.92, where "Disappear" begins. Change both together, or the
        // tile jumps in size between them.
        void SetSize(float size) => body.Transform.LocalScale = new Vector3(size, size, 1);

        // Starts from the opposite of its target, so it suits only 0 and 1: a target of 0.7 would
        // start at 0.3 and not from hidden.
        static AnimationClip Fade(string name, AlphaGroup group, float alpha) => new AnimationClip(name, 0.15f).Move(it => group.Alpha = it, 1 - alpha, alpha);
    }
}
