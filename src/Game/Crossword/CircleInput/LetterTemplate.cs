/*
 * Describes a crossword cell with three faces, dark, selected and lit, and the flags that switch
 * between them. The names in FaceNames are those that AnimateLight shows, so they must match.
 */
using KestovarWords.Engine;

namespace KestovarWords.Crossword.CircleInput;

public sealed class LetterTemplate : CellTemplate
{
    protected override string[] FaceNames => ["cell-dark", "cell-selected", "cell-lit"];

    protected override BaseLetterView AddView(SceneObject root) => root.Add<LetterView>();

    protected override void AnimateLight(AnimatorLayer light, Faces faces)
    {
        var dark = light.AddState("Dark").OnEnter(() => faces.Show("cell-dark"));
        var selected = light.AddState("Selected").OnEnter(() => faces.Show("cell-selected"));
        var lit = light.AddState("Lit", Lighting(faces)).OnEnter(() => faces.Show("cell-lit"));
        dark.To(lit).If("Solved");
        dark.To(selected).If("Highlighted");
        selected.To(lit).If("Solved");
        selected.To(dark).IfNot("Highlighted");
        // A highlighted cell that is no longer solved goes through Dark to Selected.
        lit.To(dark).IfNot("Solved");
    }
}
