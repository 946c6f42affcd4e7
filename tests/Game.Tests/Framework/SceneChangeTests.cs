/*
 * Goes through the game's scenes again and again and checks with weak references that earlier
 * visits can be collected. Visit opens the game, waits for the game scene and returns references
 * to its main parts. The test makes one more visit, so that the last one it checks has been
 * replaced too, and then listens whether the music still plays.
 */
using System.Runtime.CompilerServices;
using KestovarWords.App;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// The game's real scenes, one after the other.
public class SceneChangeTests : OnlineTest
{
    readonly Recording _recording;

    public SceneChangeTests()
    {
        _recording = new Recording(Loop);
        User.IsFirstLaunch = false;
    }

    public override void Dispose()
    {
        _recording.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Starting_anew_leaves_nothing_of_the_old_game_alive_and_the_music_on()
    {
        var tone = Recording.Clip(1, static time => (0.3 * Math.Sin(2000 * time), 0));
        MusicService.Instance.SetMusic(new LayeredMusicClip([tone, tone, tone, tone]));
        // ToArray runs the visits here. Without it they would wait for the enumeration in
        // Assert.All, after the collections.
        var old = Enumerable.Range(0, 8).SelectMany(_ => Visit()).ToArray();
        Visit();
        for (var i = 0; i < 3; i++)
        {
            // Objects with finalizers are freed only by a collection after the finalizer has run,
            // so one round isn't enough.
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.All(old, part => Assert.Null(part.Target));

        var music = _recording.Play(0.4);
        var (heard, _) = _recording.Hear();
        Assert.True(heard[music].Max() > 0.1f);
    }

    /// <summary>
    /// Must not be inlined, or its locals could live on in the test's own frame and keep the old
    /// scene alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference[] Visit()
    {
        Open();
        var opening = new WeakReference(Scenes.Active.Injector);
        Until(() => Scenes.Active.Name == SceneNames.Game);
        Step(4);
        return [opening, new(Game), new(Game.Resolve<ICrosswordProgressRepository>()), new(Game.Resolve<IConnectionManager>()), new(Game.Resolve<IScheduledTasksManager>()), new(SceneObject.FindFirst<GameRoot>())];
    }
}
