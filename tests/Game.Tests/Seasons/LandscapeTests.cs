using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public sealed class LandscapeTests : LoopTest
{
    /// Its memory was given back in between.
    [Fact]
    public void A_landscape_comes_back_with_the_next_season_that_wears_it()
    {
        using var window = new Window("Landscapes", 90, 160, hidden: true);
        var background = new BackgroundTemplate().Instantiate<BackgroundView>(SceneObject.WithRect("Canvas").With<Canvas>().Transform);
        background.ShowBackgroundByIndex(0);
        Until(() => Sky().B > 0);
        var harbour = Sky();
        foreach (var season in (int[])[4, 6])
        {
            var change = background.AnimateBackgroundSwitch(season, null);
            Until(() => change.IsCompleted);
            Step(20);
        }
        Assert.Equal(harbour, Sky());
    }

    Color32 Sky() => Window.ReadPicture(Loop)[0];
}
