#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// The player's purse.
public sealed class PlayerInventoryDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.PlayerInventory;

    public int Coins { get; set; }
    public int MetaPoints { get; set; }

    /// Never missing: a player without any has an empty one.
    public Dictionary<PowerUpTypeDTO, int> PowerUps { get => field ??= []; set; }

    /// The seasons whose villages have given their gift, on whichever device. Letters themselves stay on theirs.
    public List<int> VillageGifts { get => field ??= []; set; }

    /// Read by the JSON library: a record without any stays as older versions write it.
    public bool ShouldSerializeVillageGifts() => VillageGifts.Count > 0;
}
