using System.Runtime.CompilerServices;
using KestovarWords.App;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Level;

namespace KestovarWords.Tests;

/// The game's real scenes, one after the other.
public class SceneChangeTests : LoopTest
{
    readonly DataFolder _folder = new();
    readonly Recording _recording;

    public SceneChangeTests() => _recording = new Recording(Loop);

    public override void Dispose()
    {
        _recording.Dispose();
        base.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void Starting_anew_leaves_nothing_of_the_old_game_alive_and_the_music_on()
    {
        Preferences.Open(null);
        GameApplication.Start(new LaunchOptions());
        var tone = Recording.Clip(1, static time => (0.3 * Math.Sin(2000 * time), 0));
        MusicService.Instance.SetMusic(new LayeredMusicClip([tone, tone, tone, tone]));
        var old = Enumerable.Range(0, 3).SelectMany(_ => Visit()).ToArray();
        Scenes.Load(SceneNames.Bootstrap);
        Step(2);
        for (var i = 0; i < 3; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.All(old, part => Assert.Null(part.Target));

        Visit();
        var music = _recording.Play(0.4);
        var (heard, _) = _recording.Hear();
        Assert.True(heard[music].Max() > 0.1f);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference[] Visit()
    {
        Scenes.Load(SceneNames.Bootstrap);
        Step(30);
        var game = (Container)Scenes.Active.Injector!;
        return [new(game), new(game.Resolve<ICrosswordProgressRepository>()), new(SceneObject.FindFirst<GameRoot>())];
    }
}
