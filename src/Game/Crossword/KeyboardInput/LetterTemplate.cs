/*
 * Gives a typed cell its five faces and the state machine that switches between them. LetterView
 * feeds it the Selected flag and the Written trigger. The names cross over: the flag Selected
 * leads to the state Cursor, while the flag Highlighted leads to the state Selected.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.KeyboardInput;

public sealed class LetterTemplate : CellTemplate
{
    protected override string[] FaceNames => ["cell-dark", "cell-selected", "cell-cursor", "cell-wrong", "cell-lit"];

    protected override BaseLetterView AddView(SceneObject root) => root.Add<LetterView>();

    protected override void AnimateLight(AnimatorLayer light, Faces faces)
    {
        // What was typed into a crossing word stays readable when that word has gone dark.
        var dark = light.AddState("Dark").OnEnter(() => faces.Show("cell-dark", LevelThemeColor.PuzzleHighlight));
        var selected = light.AddState("Selected").OnEnter(() => faces.Show("cell-selected"));
        var cursor = light.AddState("Cursor").OnEnter(() => faces.Show("cell-cursor"));
        var wrong = light.AddState("Wrong", new AnimationClip("Wrong", Shake)).OnEnter(() =>
        {
            faces.Show("cell-wrong");
            faces.Letter.Get<Text>()!.Color = Looks.Token("WrongLetter");
        });
        var lit = light.AddState("Lit", Lighting(faces)).OnEnter(() => faces.Show("cell-lit"));
        // Lit is left out, so a solved cell doesn't react to Wrong.
        foreach (var state in new[] { dark, selected, cursor, wrong })
        {
            state.To(lit).If("Solved");
            state.To(wrong).On("Wrong");
        }
        // A changed letter ends the wrong look before its animation does. From dark, the flags
        // lead on to cursor or selected.
        wrong.To(dark).On("Written");
        wrong.To(dark).AtEnd();
        dark.To(cursor).If("Selected");
        dark.To(selected).If("Highlighted");
        selected.To(cursor).If("Selected");
        selected.To(dark).IfNot("Highlighted");
        // If Highlighted still holds, this condition and the next are both met, so the narrower
        // one stands first.
        cursor.To(selected).IfNot("Selected").If("Highlighted");
        cursor.To(dark).IfNot("Selected");
        lit.To(dark).IfNot("Solved");
    }
}
