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
}
