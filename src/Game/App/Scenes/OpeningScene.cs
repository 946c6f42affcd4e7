using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.App;

/// What stands before the game's own scene does: the lamplighter at dusk, with layers for popups over him.
public abstract class OpeningScene : SceneDefinition
{
    protected sealed override void Build(Scene scene)
    {
        var layout = InterfaceLayers.Build();
        LoadingScenery.Build().Transform.SetParent(layout.BackgroundPlaceholder, keepWorld: false);
        new LevelThemeTemplate().Make();
        new SceneObject("Sound").Add<SoundManager>();
        BuildRoot(layout);
    }

    /// What runs the scene.
    protected abstract void BuildRoot(UILayout layout);
}
