using KestovarWords.Data;

namespace KestovarWords.Economy;

public interface IPlayerInventoryRepository : IRepository<PlayerInventoryDTO>
{
    int Coins { get; }
    int MetaPoints { get; }
    IReadOnlyDictionary<PowerUpTypeDTO, int> PowerUps { get; }

    /// The player's own purse is lost here; the server may still know it.
    bool IsDamaged { get; }

    /// The live record, for comparing.
    PlayerInventoryDTO Record { get; }
}

/// What the player owns, as it is stored and shared with the server.
public sealed class PlayerInventoryRepository(RecordSharing sharing)
    : SharedRepository<PlayerInventoryDTO>(sharing, DataType.Dynamic, "PlayerInventory"), IPlayerInventoryRepository
{
    public int Coins => Data.Coins;
    public int MetaPoints => Data.MetaPoints;
    public IReadOnlyDictionary<PowerUpTypeDTO, int> PowerUps => Data.PowerUps;
    public PlayerInventoryDTO Record => Data;
}
