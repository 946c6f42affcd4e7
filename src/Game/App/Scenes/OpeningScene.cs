using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.App;

/// What stands before the game's own scene does: the landscape of a season, with layers for popups over it.
public abstract class OpeningScene(int season) : SceneDefinition
{
    protected sealed override void Build(Scene scene)
    {
        var layout = InterfaceLayers.Build();
        BackgroundTemplate.Landscape(season).Under(layout.BackgroundPlaceholder.Object);
        new LevelThemeTemplate { Season = season }.Make();
        new SceneObject("Sound").Add<SoundManager>();
        BuildRoot(layout);
    }

    /// What runs the scene.
    protected abstract void BuildRoot(UILayout layout);
}
