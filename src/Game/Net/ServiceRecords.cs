#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Net;

public enum PingStatusType : byte
{
    None = 0,
    Available = 1,
    Maintenance = 2,
    ForceUpdate = 3,
}

public sealed class GdprEraseUserRequestModel;

public sealed class GdprEraseUserResponseModel
{
    public bool Success { get; set; }

    /// Ids of those that were connected with the player.
    public List<string> Accounts { get; set; } = [];
}

public sealed class PingRequestDTO
{
    public string ClientVersion { get; set; }
}

/// How the server is.
public sealed class PingResponseDTO
{
    public PingStatusType Status { get; set; }

    public bool Available => Status == PingStatusType.Available;
}

/// The country from which the player calls.
public sealed class CountryDTO
{
    public string Name { get; set; }
    public string Code { get; set; }
}
