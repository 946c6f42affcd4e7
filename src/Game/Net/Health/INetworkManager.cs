namespace KestovarWords.Net;

/// The gate that every command passes on its way to the server.
public interface INetworkManager
{
    void ExecuteCommand(ICommand command);
}
