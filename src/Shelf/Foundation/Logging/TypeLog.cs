namespace KestovarWords;

/// The log of one class. The game ships with its ordinary lines off: only failures are written.
public sealed class TypeLog<T>
{
    readonly string _name = typeof(T).Name;

    public void Trace(string message, string? subTag = null) { }

    public void Info(string message, string? subTag = null) { }

    public void Warn(string message, string? subTag = null) { }

    public void Error(string message, string? subTag = null) { }

    public void Exception(string message, string? subTag = null) => Logging.Log.Exception(new Exception(TextOf(message, subTag)));

    public void Exception(Exception e, string? subTag = null) => Logging.Log.Exception(new Exception(TextOf(e.Message, subTag), e));

    string TextOf(string message, string? subTag) => subTag is null ? $"{_name}| {message}" : $"{_name}| {subTag}| {message}";
}
