using System.Globalization;
using System.Reflection;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Offers a method to the developer's console, under the method's own name.
[AttributeUsage(AttributeTargets.Method)]
public sealed class ConsoleCommandAttribute(string description) : Attribute
{
    public string Description => description;
}

/// Lists and runs what developers may type: a command's name, then its arguments. The last argument, if it is a text, may have spaces.
public sealed class DeveloperConsole
{
    sealed record Command(object? Owner, MethodInfo Method, string Description)
    {
        public ParameterInfo[] Parameters { get; } = Method.GetParameters();

        public string Usage => string.Join(' ', [Method.Name, .. Parameters.Select(parameter => $"<{parameter.Name}>")]);
    }

    readonly SortedDictionary<string, Command> _commands = new(StringComparer.OrdinalIgnoreCase);

    public void Register(object commands) => Add(commands.GetType(), commands);

    public void Register(Type commands) => Add(commands, null);

    /// How each command is written and what it does, of those whose name holds what was typed first.
    public IEnumerable<(string Usage, string Description)> Find(string typed)
    {
        var name = typed.Split(' ', 2)[0];
        return _commands.Where(known => known.Key.Contains(name, StringComparison.OrdinalIgnoreCase)).Select(known => (known.Value.Usage, known.Value.Description));
    }

    /// Gives the answer to be shown.
    public string Run(string line)
    {
        var words = line.Trim().Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length == 0) return "";
        if (!_commands.TryGetValue(words[0], out var command)) return $"There is no command {words[0]}.";
        if (ReadArguments(command, words.Length > 1 ? words[1] : "") is not { } arguments) return $"Write it like this: {command.Usage}";
        try
        {
            return command.Method.Invoke(command.Owner, BindingFlags.DoNotWrapExceptions, null, arguments, CultureInfo.InvariantCulture) switch
            {
                null => "Done",
                string text => text,
                System.Collections.IEnumerable several => string.Join('\n', several.Cast<object>()),
                var answer => string.Create(CultureInfo.InvariantCulture, $"{answer}"),
            };
        }
        catch (Exception error)
        {
            // The log is also the way to the crash reports, which some commands are there to try.
            Log.Exception(error);
            return error.Message;
        }
    }

    void Add(Type type, object? owner)
    {
        foreach (var method in type.GetMethods())
            if (method.GetCustomAttribute<ConsoleCommandAttribute>() is { } offered)
                _commands[method.Name] = new Command(owner, method, offered.Description);
    }

    static object?[]? ReadArguments(Command command, string text)
    {
        var parameters = command.Parameters;
        var words = parameters is [.., { ParameterType: var last }] && last == typeof(string)
            ? text.Split(' ', parameters.Length, StringSplitOptions.RemoveEmptyEntries)
            : text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length != parameters.Length) return null;
        var arguments = words.Zip(parameters, (word, parameter) => Read(word, parameter.ParameterType)).ToArray();
        return arguments.Contains(null) ? null : arguments;
    }

    static object? Read(string word, Type type) =>
        type == typeof(string) ? word
        : type == typeof(int) ? int.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : null
        : type == typeof(float) ? float.TryParse(word, CultureInfo.InvariantCulture, out var fraction) ? fraction : null
        : type == typeof(bool) ? bool.TryParse(word, out var isTrue) ? isTrue : null
        : Enum.TryParse(type, word, ignoreCase: true, out var member) && Enum.IsDefined(type, member) ? member : null;
}
