using KestovarWords.Engine;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Ui;

/// Brings the themes of the seasons to a scene.
public sealed class LevelThemeTemplate : Template
{
    /// Whose colours the scene wears at first.
    public int Season { get; init; } = 1;

    protected override SceneObject Build() => Group("LevelTheme")
        .With<LevelThemeMaster>(master => (master.Themes, master.FirstSeason) = (Looks.ReadThemes(), Season))
        .With<ThemeMasterInstaller>();
}

public sealed class ThemeMasterInstaller : InstallerComponent
{
    public override void InstallBindings(Container container) => container.Bind<ILevelThemeMaster>().ToInstance(Get<LevelThemeMaster>());
}
