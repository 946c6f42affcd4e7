/*
 * Reads the options, starts the server, prints its address and waits for the end: of the process,
 * or of the input with --as-companion. Exit code 0 stands for an ordered end or --help, 2 for
 * options it can't use or a server that didn't start.
 */
using KestovarWords.Server;

const string Usage = """
    Keeps the players of Kestovar Words! and answers their games.

      --address URL   where it listens, http://127.0.0.1:5210 if nothing is said; port 0 takes any free one
      --file FILE     where it keeps its players, kestovar-server.sqlite if nothing is said
      --log FILE      writes the calls there instead of here
      --controls      lets testers make trouble, at /controls.html
      --as-companion  ends when its input does, with the game that started it
    """;

var options = new Dictionary<string, string> { ["--address"] = "http://127.0.0.1:5210", ["--file"] = "kestovar-server.sqlite" };
var (isCompanion, hasPanel) = (false, false);
// An option that wants a value takes the next argument too; as the last word it has none, and the
// usage is shown.
for (var i = 0; i < args.Length; i++)
{
    if (args[i] == "--as-companion") isCompanion = true;
    else if (args[i] == "--controls") hasPanel = true;
    else if (args[i] is "--address" or "--file" or "--log" && i + 1 < args.Length) options[args[i]] = args[++i];
    else
    {
        Console.WriteLine(Usage);
        return args[i] == "--help" ? 0 : 2;
    }
}

GameServer started;
try
{
    started = await GameServer.StartAsync(options["--address"], options["--file"], options.TryGetValue("--log", out var path) ? OpenLog(path) : Console.Out, hasPanel);
}
catch (Exception error)
{
    // These two kinds are read as a badly written address; other errors bring their own message.
    var reason = error is FormatException or ArgumentException ? $"{options["--address"]} is no address; write it like http://127.0.0.1:5210." : error.Message;
    Console.Error.WriteLine($"The server can't start. {reason}");
    return 2;
}
// Disposed on the way out in both modes, which stops the server before it closes the file.
await using var server = started;
// Whoever started this learns the port from the first line.
Console.WriteLine(server.Address);
if (!isCompanion) await server.WaitForEndAsync();
else
{
    await Console.In.ReadToEndAsync();
    // The game's last calls are still on their way.
    await Task.Delay(300);
}
return 0;

// No game goes without its server for the want of a log.
static TextWriter? OpenLog(string path)
{
    try
    {
        // Calls can write at the same time, hence Synchronized; AutoFlush leaves no line waiting
        // in memory when the program ends.
        return TextWriter.Synchronized(new StreamWriter(path) { AutoFlush = true });
    }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine($"There is no log. {error.Message}");
        return null;
    }
}
