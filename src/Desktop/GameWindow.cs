using KestovarWords.App;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Desktop;

/// The window from its opening to its orderly end, for the game and for whatever shows parts of it.
public static class GameWindow
{
    const int ShotFrames = 120;

    /// Starts the game, then shows it. Gives the program's exit code.
    public static int Show(Arguments arguments, string folder, Action start)
    {
        Font.Prepare();
        var (width, height) = arguments.Size ?? (arguments.Shot is null ? Window.LargestSize() : (720, 1280));
        Screen.Resize(width, height);
        var loop = new GameLoop();
        var opened = TryStart();
        if (!opened && arguments.Shot is not null) return 1;
        // The first scene stands in the second frame: the window never shows an empty one.
        loop.Step(0);
        Window window;
        try
        {
            window = new Window(Application.ProductName, width, height, hidden: arguments.Shot is not null);
        }
        // Broken drivers fail in many ways.
        catch (Exception error)
        {
            Log.Tell(error.Message);
            return 1;
        }
        var done = true;
        using (window)
        {
            window.SetIcon(SpriteLibrary.Get("logo"));
            loop.Paused += static _ => Preferences.Flush();
            using var call = new WindowCall(window, loop);
            if (arguments.Shot is { } file) done = TakeShot(window, loop, file);
            else window.Run(loop);
        }
        Preferences.Flush();
        return opened && done ? 0 : 1;

        bool TryStart()
        {
            var trouble = DataFolder.Open(arguments.Data ?? DataFolder.Default(folder));
            try
            {
                if (trouble is null) start();
            }
            catch (Exception error)
            {
                Log.Exception(error);
                trouble = ModalsPresets.GenericErrorModalSetup.Data;
            }
            if (trouble is null) return true;
            Log.Tell($"{trouble.Title}. {trouble.Description}");
            TroubleScene.Show(trouble, () => opened = TryStart());
            return false;
        }
    }

    /// After two seconds everything has moved to its place.
    static bool TakeShot(Window window, GameLoop loop, string file)
    {
        for (var i = 0; i < ShotFrames && !loop.QuitRequested; i++)
        {
            window.Frame(loop, 1 / 60f);
            Thread.Sleep(5);
        }
        try
        {
            if (loop.QuitRequested) return false;
            Window.Screenshot(loop, file);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Tell($"The picture can't be saved: {error.Message}");
            return false;
        }
        finally
        {
            loop.Quit();
        }
    }
}
