using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Phone;

namespace KestovarWords.Desktop;

/// The command line asks for something that there isn't.
public sealed class UsageException(string message) : Exception(message);

/// What stands behind the program's name on the command line.
public sealed record Arguments
{
    const string Usage = """
          --gallery [NAME]         shows the parts of the game, or one of them (./play only)
          --data DIR               keeps all player data in DIR
          --size WxH               size of the window, such as 720x1280
          --shot FILE              saves a picture instead of opening a window
          --input circle|keyboard  how letters are entered from now on
          --server URL             plays with the server at this address
          --offline                plays without a server
          --developer              opens the debug panel with F12, the console with Shift+F12
        """;

    public string? Data { get; private init; }

    public (int Width, int Height)? Size { get; private init; }

    public string? Shot { get; private init; }

    public GameInputType? Input { get; private init; }

    /// Where the game's server is, if it isn't the one that comes with the game.
    public string? Server { get; private init; }

    public bool IsOffline { get; private init; }

    /// Not to play, but to wait beside the game for the time of its reminders. The game says this to itself.
    public bool Reminds { get; private init; }

    public bool IsDeveloper { get; private init; }

    /// Words that belong to no option.
    public IReadOnlyList<string> Names { get; private init; } = [];

    /// Runs a program with what was asked for, or says what can be asked for. Gives the exit code.
    public static int Run(string[] words, Func<Arguments, int> program)
    {
        using var signals = new EndSignals();
        if (words.Contains("--help"))
        {
            Console.WriteLine(Usage);
            return 0;
        }
        try
        {
            return program(Read(words));
        }
        catch (UsageException error)
        {
            Log.Tell($"{error.Message}\n{Usage}");
            return 2;
        }
    }

    static Arguments Read(IReadOnlyList<string> words)
    {
        var read = new Arguments();
        for (var i = 0; i < words.Count; i++)
        {
            read = words[i] switch
            {
                "--data" => read with { Data = Path.GetFullPath(Next(words, ref i)) },
                "--size" => read with { Size = ReadSize(Next(words, ref i)) },
                "--shot" => read with { Shot = Path.GetFullPath(Next(words, ref i)) },
                "--input" => read with { Input = ReadInput(Next(words, ref i)) },
                "--server" => read with { Server = ReadAddress(Next(words, ref i)) },
                "--offline" => read with { IsOffline = true },
                Reminder.Option => read with { Reminds = true },
                "--developer" => read with { IsDeveloper = true },
                var word when word.StartsWith('-') => throw new UsageException($"There is no option {word}."),
                var word => read with { Names = [.. read.Names, word] },
            };
        }
        return read;
    }

    /// What belongs to an option. The next option isn't it: a folder of such a name is written ./--like-this.
    static string Next(IReadOnlyList<string> words, ref int i)
    {
        var option = words[i++];
        return i < words.Count && words[i] is { Length: > 0 } value && !value.StartsWith('-')
            ? value
            : throw new UsageException($"Something is missing after {option}.");
    }

    static (int, int) ReadSize(string text) =>
        text.Split('x') is [var width, var height] && int.TryParse(width, out var w) && int.TryParse(height, out var h) && w is > 0 and <= 16384 && h is > 0 and <= 16384
            ? (w, h)
            : throw new UsageException($"{text} is no size; write it like 720x1280.");

    static string ReadAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps)
            ? text.TrimEnd('/')
            : throw new UsageException($"{text} is no address of a server; write it like https://example.org.");

    static GameInputType ReadInput(string text) => text switch
    {
        "circle" => GameInputType.CircleInput,
        "keyboard" => GameInputType.KeyboardInput,
        _ => throw new UsageException($"Letters are entered by circle or keyboard, not by {text}."),
    };
}
