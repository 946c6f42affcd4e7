using KestovarWords.Engine;

namespace KestovarWords.Desktop;

/// The window from its opening to its orderly end, for the game and for whatever shows parts of it.
public static class GameWindow
{
    const int ShotFrames = 120;

    /// Starts the game, then shows it. Gives the program's exit code.
    public static int Show(Arguments arguments, Action start)
    {
        if (!TryOpenData(arguments.Data)) return 1;
        var (width, height) = arguments.Size ?? (720, 1280);
        Screen.Resize(width, height);
        var loop = new GameLoop();
        start();
        // The first scene stands in the second frame: the window never shows an empty one.
        loop.Step(0);
        Window window;
        try
        {
            window = new Window(Application.ProductName, width, height, hidden: arguments.Shot is not null);
        }
        catch (InvalidOperationException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
        using (window)
        {
            window.SetIcon(SpriteLibrary.Get("logo"));
            loop.Paused += static _ => Preferences.Flush();
            if (arguments.Shot is { } file) TakeShot(window, loop, file);
            else window.Run(loop);
        }
        Preferences.Flush();
        return 0;
    }

    static bool TryOpenData(string? chosen)
    {
        var folder = chosen ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "kestovar-words");
        try
        {
            // What the player has chosen outlives what the player has done.
            Application.PersistentDataPath = Directory.CreateDirectory(Path.Combine(folder, "player")).FullName;
            Preferences.Open(Path.Combine(folder, "preferences.json"));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The game can't keep its data in {folder}: {error.Message}");
            return false;
        }
    }

    /// After two seconds everything has moved to its place.
    static void TakeShot(Window window, GameLoop loop, string file)
    {
        for (var i = 0; i < ShotFrames && !loop.QuitRequested; i++)
        {
            window.Frame(loop, 1 / 60f);
            Thread.Sleep(5);
        }
        Window.Screenshot(loop, file);
        loop.Quit();
    }
}
