using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Ui;

/// Brings the themes of the seasons to a scene.
public sealed class LevelThemeTemplate : Template
{
    protected override SceneObject Build() => Group("LevelTheme")
        .With<LevelThemeMaster>(master =>
        {
            master.Themes = Looks.ReadThemes();
            // The keys' pictures take their colour from the theme, so one set serves all seasons.
            master.KeyboardThemes = [new KeyboardThemeData(SpriteLibrary.Get("key-face"), SpriteLibrary.Get("key-bubble"))];
        })
        .With<ThemeMasterInstaller>();
}

public sealed class ThemeMasterInstaller : InstallerComponent
{
    public override void InstallBindings(Container container) => container.Bind<ILevelThemeMaster>().ToInstance(Get<LevelThemeMaster>());
}
