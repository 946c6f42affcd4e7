/*
 * Loads each stage in turn, runs it for 20 frames and fails on anything logged above an ordinary
 * message. The test class is itself the log handler meanwhile; the handler is shared by the whole
 * process, so Dispose puts the earlier one back.
 */
using KestovarWords.App;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Gallery;
using KestovarWords.Phone;

namespace KestovarWords.Tests;

/// Whoever opens a stage of the gallery sees what it promises.
public class GalleryTests : LoopTest, ILogHandler
{
    readonly DataFolder _folder = new();
    readonly ILogHandler _logBefore = Log.Handler;
    readonly List<string> _complaints = [];

    [Fact]
    public void Every_stage_plays_without_a_complaint()
    {
        StageScene.Register(GameApplication.Start(new LaunchOptions(), new PhoneInstaller()));
        Log.Handler = this;
        foreach (var stage in Stages.All)
        {
            Scenes.Load(stage.Name);
            Step(20);
            Assert.Equal(stage.Name, Scenes.Active.Name);
            // The list needs no clearing between stages: the first complaint ends the test.
            Assert.True(_complaints.Count == 0, $"{stage.Name}: {string.Join('\n', _complaints)}");
        }
    }

    void ILogHandler.LogFormat(LogType type, object? context, string format, params object?[] args)
    {
        // Warnings count as well; only LogType.Log passes.
        if (type != LogType.Log) _complaints.Add(string.Format(format, args));
    }

    void ILogHandler.LogException(Exception error, object? context) => _complaints.Add(error.ToString());

    public override void Dispose()
    {
        // The loop ends while this handler is still in place, and the folder goes last.
        base.Dispose();
        Log.Handler = _logBefore;
        _folder.Dispose();
    }
}
