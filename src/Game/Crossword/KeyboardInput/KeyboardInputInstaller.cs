using KestovarWords.Engine;

namespace KestovarWords.Crossword.KeyboardInput;

/// The on-screen keyboard; its panel lies in the scene.
public sealed class KeyboardInputInstaller(KeyboardInputView panel) : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.BindController<IKeyboardInputController, KeyboardInputController>();
        container.BindView<IKeyboardInputView>(panel);
    }
}
