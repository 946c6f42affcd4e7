using KestovarWords.App;
using KestovarWords.Engine;

namespace KestovarWords.Desktop;

/// Opens the game's window and ends it in order.
static class Program
{
    static int Main(string[] words)
    {
        Arguments arguments;
        try
        {
            arguments = Arguments.Read(words);
            if (arguments.Names.Count > 0) throw new ArgumentException($"What does {arguments.Names[0]} mean?");
        }
        catch (ArgumentException error)
        {
            Console.Error.WriteLine($"{error.Message}\n{Arguments.Usage}");
            return 2;
        }
        return GameWindow.Show(arguments, () =>
        {
            GameApplication.Start(new LaunchOptions { InputType = arguments.Input });
            Scenes.Load(SceneNames.Bootstrap);
        });
    }
}
