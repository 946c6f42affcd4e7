using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// The whole game as it is started, played through its pointer.
public abstract class GameTest : LoopTest
{
    readonly DataFolder _folder = new();

    protected GameTest() => Preferences.Open(null);

    protected static Container Game => (Container)Scenes.Active.Injector!;

    /// Opens the player's next level.
    protected Player Start(GameInputType style, float frame = 1 / 15f)
    {
        Player.OpenLevel(style);
        Step(4);
        return new Player(Game, frames => Step(frames, frame)) { Wagers = true };
    }

    /// Opens a certain level, counted from 0 in its season.
    protected Player StartAt(int season, int level, GameInputType style = GameInputType.CircleInput)
    {
        Start(style);
        using (var bridge = Game.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (bridge.Data.SeasonNumber, bridge.Data.LevelIndex) = (season, level);
        return Start(style);
    }

    public override void Dispose()
    {
        base.Dispose();
        _folder.Dispose();
    }
}
