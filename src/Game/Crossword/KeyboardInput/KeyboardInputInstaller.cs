using KestovarWords.Engine;
using KestovarWords.Level;

namespace KestovarWords.Crossword.KeyboardInput;

/// Binds what a level needs to be played on the keyboard; the panel lies in the scene.
public sealed class KeyboardInputInstaller(KeyboardInputView panel) : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.Bind<IKeyboardInputController, KeyboardInputController>();
        container.BindView<IKeyboardInputView>(panel);
        container.BindPool<LettersPool, ILetterView>().ToComponentOfCopy(new LetterTemplate());
        container.BindController<IKeyboardGameController, KeyboardGameController>();
        container.BindController<IGridController, GridController>();
        container.BindController<ILetterController, LetterController>();
        container.BindController<IWordController, WordController>();
    }
}
