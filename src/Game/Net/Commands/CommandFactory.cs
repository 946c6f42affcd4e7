using KestovarWords.Engine;

namespace KestovarWords.Net;

/// Makes commands that ask the container for services of their own.
public sealed class CommandFactory(Container container)
{
    /// Pings come all the time. Made with new, they spare the game the moment in which the container compiles a constructor.
    public T Create<T>() where T : ICommand, new()
    {
        var command = new T();
        container.Inject(command);
        return command;
    }

    public T Create<T>(object request) where T : ICommand => container.Create<T>(request);
}

/// Numbers the commands that the server must see in order. Starts anew with the program; any thread may ask.
public sealed class CommandIdGenerator
{
    readonly Lock _locker = new();
    long _commandId;

    public long GenerateId()
    {
        lock (_locker)
        {
            Log.Info($"CommandIdGenerator. GENERATE NEW COMMAND_ID : {++_commandId}", LogCategory.CommandStorage);
            return _commandId;
        }
    }

    /// The last number that counts as given out.
    public void SetNewId(long id)
    {
        lock (_locker)
        {
            Log.Info($"CommandIdGenerator. SET NEW COMMAND_ID : {id}", LogCategory.CommandStorage);
            _commandId = id;
        }
    }
}
