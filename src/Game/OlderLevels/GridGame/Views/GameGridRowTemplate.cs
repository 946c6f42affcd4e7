/*
 * Builds one row of the letter grid as a fixed set of tiles, GameGridBuilder.Width of them, and
 * hands them to its GameGridRow. Each tile stacks its pictures and its letter in a body, and its
 * components get references to these parts. An Animator on the tile changes their look through
 * named switches and shots, which work on the alpha of the parts and the scale of the body.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.OlderLevels;

/// As many tiles as a row can have. Those without a letter are not seen.
public sealed class GameGridRowTemplate : Template
{
    protected override SceneObject Build()
    {
        // The array matters: a lazy query would run again for row.Tiles below and build a second
        // set of tiles that aren't in the row.
        var tiles = Enumerable.Range(0, GameGridBuilder.Width).Select(static i => BuildTile().Named("Tile" + i)).ToArray();
        return Group("Row", tiles).Sized(0, 0).With<GameGridRow>(row => row.Tiles = [.. tiles.Select(static tile => tile.Get<GameGridTile>()!)]);
    }

    static SceneObject BuildTile()
    {
        // The dark face has no alpha group of its own, so it shows whenever the body does, and the
        // lit and selected faces fade in and out over it.
        var dark = Part("cell-dark").Pin(Middle);
        var (lit, glow, selected) = (Face("cell-lit"), Face("cell-selected-light"), Face("cell-selected"));
        var pulse = Picture("cell-reveal-glow").Pin(Middle).With<AlphaGroup>();
        var letter = Label("", 90, name: "Letter").Sized(150, 150).With<AlphaGroup>().With<SortingGroup>(Sort);
        var body = Group("Body", pulse, dark, lit, selected, glow, letter).Sized(150, 150).With<AlphaGroup>();
        return Group("Tile", body).Sized(150, 150)
            .With<BoxCollider>()
            .With<Animator>(animator => Animate(animator, body, lit, selected, letter, pulse))
            .With<Tile>(tile =>
            {
                (tile.Animator, tile.Letter, tile.PulseGlow) = (tile.Get<Animator>()!, letter.Get<Text>()!, pulse.Get<Image>()!);
                (tile.Filled, tile.Selected, tile.SelectedGlow) = (lit.Get<Image>()!, selected.Get<Image>()!, glow.Get<Image>()!);
                tile.Sprites = [tile.Filled, tile.Selected, tile.SelectedGlow];
            })
            .With<GameGridTile>(tile => (tile.Tile, tile.Collider) = (tile.Get<Tile>()!, tile.Get<BoxCollider>()!));

        static SceneObject Face(string sprite) => Picture(sprite, Looks.TintOf(sprite)).Pin(Middle).With<AlphaGroup>().With<SortingGroup>(Sort);

        static void Sort(SortingGroup group) => group.SortingLayer = SortingLayerIds.Modals;
    }

    /// A tile is dark until its letter is known, and bright while its word is selected.
    static void Animate(Animator animator, SceneObject body, SceneObject lit, SceneObject selected, SceneObject letter, SceneObject pulse)
    {
        var group = body.Get<AlphaGroup>()!;
        // Fillable fades the whole body, while Filled and Selected fade single parts within it.
        // Disappear begins at 0.92, the size at which PrepareDisappear ends, so the two belong in
        // that order; alone, Disappear would make the tile jump from 1 to 0.92.
        animator
            .AddSwitch("Fillable", Fade("Show", group, 1), Fade("Hide", group, 0))
            .AddSwitch("Filled", new AnimationClip("Fill", 0.2f).Move(Fill, 0, 1), new AnimationClip("Empty", 0.1f).Move(Fill, 1, 0))
            .AddSwitch("Selected", Fade("Select", selected.Get<AlphaGroup>()!, 1), Fade("Deselect", selected.Get<AlphaGroup>()!, 0))
            .AddShot("Pulse", new AnimationClip("Pulse", 0.4f).Follow(alpha => pulse.Get<AlphaGroup>()!.Alpha = alpha, AnimationCurve.EaseInOut((0, 0), (0.15f, 1), (0.4f, 0))))
            .AddShot("PrepareDisappear", new AnimationClip("Shrink", 0.2f).Move(SetSize, 1, 0.92f))
            .AddShot("Disappear", new AnimationClip("Disappear", 0.25f).Move(SetSize, 0.92f, 0, Ease.InBack));
        // The Pulse clip brings the glow back to 0 only at its end, so until the first pulse it
        // has to be hidden here.
        pulse.Get<AlphaGroup>()!.Alpha = 0;

        // The letter and the lit face share one alpha, so a letter can't show on a tile that is
        // still dark.
        void Fill(float alpha) => lit.Get<AlphaGroup>()!.Alpha = letter.Get<AlphaGroup>()!.Alpha = alpha;

        // Scales the body and not the tile around it, so the collider keeps its size while the
        // tile shrinks.
        void SetSize(float size) => body.Transform.LocalScale = new Vector3(size, size, 1);

        // Starts from the opposite of its target: 1 gives a fade from 0 to 1, and 0 one from 1 to
        // 0. Only these two make sense, since 0.5 would stay at 0.5.
        static AnimationClip Fade(string name, AlphaGroup group, float alpha) => new AnimationClip(name, 0.15f).Move(it => group.Alpha = it, 1 - alpha, alpha);
    }
}
