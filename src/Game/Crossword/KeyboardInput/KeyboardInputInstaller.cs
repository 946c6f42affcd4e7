/*
 * Binds the controllers, the input view and the pool of cell views for a keyboard level to their
 * interfaces. The input view is looked up among this object's children, while the pool takes its
 * cells as copies of what LetterTemplate builds.
 */
using KestovarWords.Engine;
using KestovarWords.Level;

namespace KestovarWords.Crossword.KeyboardInput;

/// Brings everything that a level played on the keyboard is made of.
public sealed class KeyboardInputInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindController<IKeyboardInputController, KeyboardInputController>();
        // KeyboardTemplate leaves its root hidden, so a search of active children alone would miss
        // the view.
        container.BindView<IKeyboardInputView>(Object.GetInChildren<KeyboardInputView>(includeInactive: true)!);
        container.BindPool<LettersPool, ILetterView>().To<LetterView>().ToComponentOfCopy(new LetterTemplate());
        container.BindController<IKeyboardGameController, KeyboardGameController>();
        container.BindController<IGridController, GridController>();
        container.BindController<ILetterController, LetterController>();
        container.BindController<IWordController, WordController>();
    }
}
