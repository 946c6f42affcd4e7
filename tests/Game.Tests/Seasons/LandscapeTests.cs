/*
 * Checks on a hidden window what the season backgrounds draw and how much texture memory they
 * hold. Open puts a background on a canvas and steps the loop until its picture has arrived, and
 * Sky reads the first pixel of that picture, by which two landscapes are compared.
 */
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public sealed class LandscapeTests : LoopTest
{
    readonly Window _window = new("Landscapes", 90, 160, hidden: true);

    /// Its memory was given back in between.
    [Fact]
    public void A_landscape_comes_back_with_the_next_season_that_wears_it()
    {
        var background = Open(season: 1);
        var harbour = Sky();
        foreach (var season in (int[])[4, 6])
        {
            var change = background.AnimateBackgroundSwitch(season, null);
            Until(() => change.IsCompleted);
            Step(20);
        }
        Assert.Equal(harbour, Sky());
    }

    [Fact]
    public void Who_begins_anew_in_another_season_keeps_no_landscape_that_nobody_sees()
    {
        // The reading is taken after the first view is gone and before the second exists. Equal
        // totals mean that season 4 adds nothing to what season 1 left.
        EngineObject.DestroyImmediate(Open(season: 1).Object);
        var memory = Texture.LoadedBytes;
        Open(season: 4);
        Assert.Equal(memory, Texture.LoadedBytes);
    }

    BackgroundView Open(int season)
    {
        var background = new BackgroundTemplate().Instantiate<BackgroundView>(SceneObject.WithRect("Canvas").With<Canvas>().Transform);
        // Seasons count from 1 and indexes from 0, so season 4 is shown by index 3.
        background.ShowBackgroundByIndex(season - 1);
        Step();
        Until(() => Sky().B > 0);
        return background;
    }

    Color32 Sky() => Window.ReadPicture(Loop)[0];

    public override void Dispose()
    {
        _window.Dispose();
        base.Dispose();
    }
}
