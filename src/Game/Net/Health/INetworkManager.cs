namespace KestovarWords.Net;

/// The gate that every command passes on its way to the server.
public interface INetworkManager
{
    void ExecuteCommand(ICommand command);
}

/// Whether the device has a network at all. A desktop is taken to have one: the pings tell the rest.
public sealed class NetworkReachableController
{
    public bool IsInternetOnline => true;
}
