#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// What the server's configuration knows by a global identifier.
public class IdentityModelGuid
{
    public Guid Id { get; set; }
}

/// What the server knows by a number.
public class IdentityModel
{
    public int Id { get; set; }
}
