using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Net;

/// Numbers the commands that a server must see in order. Starts anew with the program; any thread may ask.
public sealed class CommandIdGenerator
{
    readonly Lock _locker = new();
    long _commandId;

    public long GenerateId()
    {
        lock (_locker)
        {
            Log.Info($"CommandIdGenerator. GENERATE NEW COMMAND_ID : {++_commandId}");
            return _commandId;
        }
    }

    /// The last number that counts as given out.
    public void SetNewId(long id)
    {
        lock (_locker)
        {
            Log.Info($"CommandIdGenerator. SET NEW COMMAND_ID : {id}");
            _commandId = id;
        }
    }
}

/// A request that carries the number of its command.
public abstract class BaseTransportModel
{
    public long CommandId { get; set; }
}

/// What a store would keep of a command until the server has it. The request itself lasts only as long as the program.
public sealed record CommandStoragePackage(string TypeName, string SerializedObject, [property: JsonIgnore] BaseTransportModel? Object = null)
{
    public override string ToString() => $"ID: {Object?.CommandId ?? 0}, Type: {TypeName.Split('.')[^1]}";
}

/// The envelope of a reply with its numbers, for whoever takes a reply as it came.
public sealed class NumberedOperationResponse<TResult> : ServiceOperationResponse<TResult>
{
    /// That of the command to which it belongs.
    public long CommandId { get; set; }

    /// That of the server's configuration.
    public int BalanceVersion { get; set; }
}
