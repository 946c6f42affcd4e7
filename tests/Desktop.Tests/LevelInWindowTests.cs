/*
 * Plays a whole level in a real window with the desktop's mouse, then closes the window by key.
 * The test drives the frames itself, so the window hears of mouse and keys only while Step runs.
 * Point therefore sends one action and runs frames until the game has noticed it.
 */
using System.Diagnostics;
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

[Collection(OnDesk.Name)]
public sealed class LevelInWindowTests : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    readonly DataFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_level_is_played_with_the_mouse()
    {
        using var window = new Window("Level", 540, 960);
        using var loop = new GameLoop();
        Player.OpenLevel(GameInputType.CircleInput);
        Step(10);
        var shown = Desk.FindWindow("Level");
        var player = new Player((Container)Scenes.Active.Injector!, Step, Point);
        var seasons = ((Container)Scenes.Active.Injector!).Resolve<ISeasonsController>();

        player.PlayLevel(GameInputType.CircleInput);
        Assert.Equal(2, seasons.TotalPlayerLevel);
        // Each key press gets five seconds of frames, and CloseWindow presses up to five times.
        Assert.True(Desk.CloseWindow(() => Hears(() => loop.QuitRequested, TimeSpan.FromSeconds(5))));
        loop.Quit();

        void Step(int frames)
        {
            for (var i = 0; i < frames; i++) window.Frame(loop, 1 / 60f);
        }

        void Point(PointerAction action, Vector2 pixel)
        {
            // The desktop counts y from the top and the game from the bottom: at a height of 960,
            // y = 100 becomes 860.
            Desk.Hand("mousemove", "--window", shown, $"{pixel.X:f0}", $"{Screen.Height - pixel.Y:f0}");
            // The mouse is sent to whole pixels, so a small distance is allowed. A button waits
            // for this too, or it could go down at the old place.
            Await(() => Vector2.Distance(PointerInput.Position, pixel) < 2);
            if (action == PointerAction.Move) return;
            var isDown = action == PointerAction.Down;
            Desk.Hand(isDown ? "mousedown" : "mouseup", "1");
            Await(() => PointerInput.IsPressed == isDown);
        }

        // A busy desktop brings the news late, when a game that runs without a rest would have given up long ago.
        void Await(Func<bool> news)
        {
            if (!Hears(news, Patience)) throw new TimeoutException("The window never heard of it.");
        }

        // Looks before it runs a frame, so news that is already there costs none. False means that
        // the time ran out.
        bool Hears(Func<bool> news, TimeSpan patience)
        {
            var start = Stopwatch.GetTimestamp();
            while (!news())
            {
                if (Stopwatch.GetElapsedTime(start) > patience) return false;
                Step(1);
                Thread.Sleep(1);
            }
            return true;
        }
    }
}
