/*
 * Installs itself as the handler of the static engine log and collects what arrives, so that the
 * tests can compare the final text of each line. The constructor swaps the handler and turns
 * logging on, and Dispose puts the former handler back for other tests.
 */
using KestovarWords.Engine;
using KestovarWords.Logging;

namespace KestovarWords.Tests;

public sealed class LoggingTests : ILogHandler, IDisposable
{
    readonly ILogHandler _before = Engine.Log.Handler;
    readonly List<string> _lines = [];

    public LoggingTests() => (Engine.Log.Handler, Engine.Log.Enabled) = (this, true);

    public void Dispose() => Engine.Log.Handler = _before;

    /// <summary>
    /// Formatting throws on braces that are no valid placeholder, so a text such as "{tagged}" only
    /// gets here if it was escaped or passed as an argument.
    /// </summary>
    void ILogHandler.LogFormat(LogType type, object? context, string format, params object?[] args) => _lines.Add(string.Format(format, args));

    void ILogHandler.LogException(Exception error, object? context) => _lines.Add("! " + error.Message);

    [Fact]
    public void Lines_carry_the_tag_of_their_area_or_fall_silent_with_it()
    {
        var settings = new LoggingSettings { LogCategories = ["NetworkCategory", "UICategory"] };
        settings.LogCategoryLevels.Add("NetworkCategory", new LogLevelInfo(15, LogLevel.Debug));
        settings.LogCategoryLevels.Add("UICategory", new LogLevelInfo(0, LogLevel.None));
        new CustomLogHandler(settings).SetCustomLogger(new CustomLogger());

        Engine.Log.Info("{tagged}", LogCategory.Network);
        Engine.Log.Info("silent", LogCategory.UI);
        Engine.Log.Info("plain", LogCategory.Social);
        Engine.Log.Handler.LogFormat(LogType.Warning, null, "{0} of {1}", 1, 2);
        Engine.Log.Handler.LogFormat(LogType.Warning, null, "no {arguments}");

        // Network is listed and gets its tag, UI is silenced by LogLevel.None, and Social has no
        // settings and passes untagged. Braces survive when a format comes without arguments.
        Assert.Equal(["<b><color=#ffa500ff>[NetworkCategory] </color></b>{tagged}", "plain", "1 of 2", "no {arguments}"], _lines);
    }

    [Fact]
    public void Caught_errors_are_always_written_and_say_whose_they_are()
    {
        var log = new TypeLog<LoggingTests>();
        // Leaves no line although the engine log is enabled, whereas the exception below is
        // written with type name and context in front.
        log.Info("nothing");
        log.Exception(new IOException("disk full"), "save");
        Assert.Equal(["! LoggingTests| save| disk full"], _lines);
    }
}
