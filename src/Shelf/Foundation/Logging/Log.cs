/*
 * Writes developers' lines to the engine's log and gates some of them by area. WriteIfEnabled asks
 * Enabled, which looks for a preference key that ToggleEnable sets or deletes; the other writing
 * methods pass everything on. StackTraceHelper supplies the trace for errors reported by name and
 * message, while Benchmark's calls measure nothing.
 */
using System.Diagnostics;

namespace KestovarWords.Logging;

/// Lines for developers, by area. Areas are switched on in the preferences; caught errors are always written.
public static class Log
{
    public enum Types
    {
        Info = 0,
        Network = 1,
        View = 2,
        Controller = 3,
        Logic = 4,
        Utility = 5,
        Performance = 6,
        Audio = 7,
        Analytics = 8,
        Content = 9,
    }

    /// Shows all areas, whatever the preferences say.
    public static bool IgnorePlayerPrefs { get; set; }

    public static void Debug(string text) => Engine.Log.Info(text);

    public static void ColourDebug(string text, string colour) => Engine.Log.Info(text.Color(colour));

    public static void Warning(string text) => Engine.Log.Warning(text.Bold().Color("orange"));

    public static void Error(string text) => Engine.Log.Error(text);

    public static void Exception(Exception exception) => Engine.Log.Exception(exception);

    public static void Exception(string name, string message) => Exception(name, message, StackTraceHelper.GetStackTrace(2));

    /// <summary>
    /// The new exception isn't thrown here and so has no trace of its own; the given one goes into
    /// its message.
    /// </summary>
    public static void Exception(string name, string message, StackTrace stackTrace) =>
        Engine.Log.Exception(new Exception($"{name}: {message}{Environment.NewLine}{stackTrace}"));

    /// <summary>
    /// The key's presence decides, not its value, so switching an area off means deleting the key.
    /// </summary>
    public static bool Enabled(Types type) => IgnorePlayerPrefs || KPlayerPrefs.HasKey(KeyOf(type));

    public static void ToggleEnable(Types type, bool enabled)
    {
        if (enabled) KPlayerPrefs.SetInt(KeyOf(type), 1);
        else KPlayerPrefs.DeleteKey(KeyOf(type));
    }

    public static void WriteIfEnabled(string text, Types type, string colour)
    {
        // Info needs no switch: it is written even while Enabled answers false for it.
        if (type == Types.Info || Enabled(type)) ColourDebug($"{type.ToString().ToUpperInvariant().Bold()}: {text}", colour);
    }

    /// <summary>
    /// Network gives "log_network"; renaming a member of Types loses its stored switch.
    /// </summary>
    static string KeyOf(Types type) => "log_" + type.ToString().ToLowerInvariant();
}

public static class StackTraceHelper
{
    /// <summary>
    /// The added 1 leaves out this method itself: 0 starts the trace at its caller, 1 at the
    /// caller's caller.
    /// </summary>
    public static StackTrace GetStackTrace(int framesToSkip) => new(framesToSkip + 1, fNeedFileInfo: true);

    public static string GetStackTraceString(int framesToSkip) => GetStackTrace(framesToSkip + 1).ToString();
}

/// Marks stretches of work that are worth measuring. The shipped game measures none of them.
public static class Benchmark
{
    public sealed record Watch(string Name)
    {
        public void StopAndLog() { }
    }

    public static Watch Start(string name) => new(name);
}
