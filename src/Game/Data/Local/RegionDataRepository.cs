using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Data;

/// The player's login in each region of the server.
public sealed class RegionData
{
    public Dictionary<ServerRegionType, RegionAuthorizationDTO> Data { get; set; } = [];
}

public interface IRegionDataRepository
{
    List<RegionAuthorizationDTO> GetRegions();
    void AddRegion(RegionAuthorizationDTO info, bool overwrite);
}

/// Keeps the logins in a file of their own, which stays when the player moves to another region and all else goes.
public sealed class RegionDataRepository(IApplicationSupport applicationSupport) : IRegionDataRepository
{
    public const string FileName = "regionsData.txt";

    string FullPath => Path.Combine(applicationSupport.PersistentDataPath, FileName);

    public List<RegionAuthorizationDTO> GetRegions() => [.. Read().Data.Values];

    public void AddRegion(RegionAuthorizationDTO info, bool overwrite)
    {
        var regions = Read();
        if (regions.Data.ContainsKey(info.ServerRegion) && !overwrite) return;
        regions.Data[info.ServerRegion] = info;
        AtomicFile.WriteAllText(FullPath, RecordCipher.Encipher(GameJson.Write(regions)));
    }

    /// A damaged file costs the other regions' logins, but never this one.
    RegionData Read()
    {
        if (!Path.Exists(FullPath)) return new RegionData();
        try
        {
            if (GameJson.Read<RegionData>(RecordCipher.Decipher(File.ReadAllText(FullPath))) is { Data: not null } regions) return regions;
            throw new InvalidDataException("It is empty.");
        }
        catch (Exception error)
        {
            AtomicFile.SetAside(FullPath, $"The logins of the regions can't be read ({error.Message})");
        }
        return new RegionData();
    }
}
