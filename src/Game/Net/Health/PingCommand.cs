using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Asks the server how it is. Goes out whatever the game believes about the connection.
public sealed class PingCommand : PostCommand<PingRequestDTO, PingResponseDTO>
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    public PingCommand() : base(Url.Service.Ping, new PingRequestDTO { ClientVersion = Application.Version })
    {
        SetRequestTimeout(Patience);
        SetResponseTimeout(Patience);
    }
}
