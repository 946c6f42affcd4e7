/*
 * Reads the player's balances from the repository and changes them through one path. The Grant
 * overloads turn their arguments into triples of quantity, type and power-up, and Apply checks all
 * of them before it writes any. Coins and mastery points are read afresh from the repository at
 * each call, so nothing here has to be kept in step. The power-ups share that same repository.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

/// The player's purse: every change is a grant that names its reason, spending a negative one.
public interface IPlayerInventory
{
    long Coins { get; }
    long MasteryPoints { get; }
    IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> PowerUps { get; }

    /// For power-ups the item is the number of the kind.
    void Grant(long quantity, RewardTypeDTO type, int item, TransactionContext? context);

    void Grant(BalanceRewardDTO reward, TransactionContext? context);
    void Grant(IEnumerable<BalanceRewardDTO> rewards, TransactionContext? context);
    /// <summary>
    /// The context comes first here because a params array has to be the last parameter.
    /// </summary>
    void Grant(TransactionContext? context, params BalanceRewardDTO[] rewards);
}

public sealed class PlayerInventory : IPlayerInventory
{
    readonly IPlayerInventoryRepository _repository;

    public PlayerInventory(
        IPlayerInventoryRepository repository,
        IPowerUpBalanceRepository powerUpBalance,
        ISeasonsProgressRepository seasonsProgress,
        IAnalyticsContextData analyticsContextData)
    {
        _repository = repository;
        analyticsContextData.IncludeInventory(this);
        // Has an entry for each kind that ToPowerUpType can return, so a granted reward item has a
        // power-up here to go with it. Keep the two in step when a kind is added.
        PowerUps = new Dictionary<PowerUpTypeDTO, IPowerUp>
        {
            [PowerUpTypeDTO.RevealRandomLetter] = new RandomLetterBasePowerUp(repository, powerUpBalance, seasonsProgress),
            [PowerUpTypeDTO.RevealRandomLetters] = new RandomLettersBasePowerUp(repository, powerUpBalance, seasonsProgress),
            [PowerUpTypeDTO.RevealSpecificLetter] = new SpecificLettersPowerUp(repository, powerUpBalance, seasonsProgress),
        };
    }

    public long Coins => _repository.Coins;

    public long MasteryPoints => _repository.MetaPoints;

    public IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> PowerUps { get; }

    public void Grant(long quantity, RewardTypeDTO type, int item, TransactionContext? context) =>
        Apply([(quantity, type, (PowerUpTypeDTO)item)]);

    public void Grant(BalanceRewardDTO reward, TransactionContext? context) => Grant([reward], context);

    public void Grant(TransactionContext? context, params BalanceRewardDTO[] rewards) => Grant(rewards, context);

    /// <summary>
    /// Items other than the two named in ToPowerUpType become RevealRandomLetter, coins included.
    /// That has no effect on coins, as Apply looks at the power-up only when the type is PowerUp.
    /// </summary>
    public void Grant(IEnumerable<BalanceRewardDTO> rewards, TransactionContext? context) =>
        Apply([.. rewards.Select(reward => ((long)reward.Quantity, reward.Type, ToPowerUpType(reward.Item)))]);

    /// Reward items are numbered one above the power-ups of the same name.
    public static PowerUpTypeDTO ToPowerUpType(RewardItemDTO item) => item switch
    {
        RewardItemDTO.RevealSpecificLetter => PowerUpTypeDTO.RevealSpecificLetter,
        RewardItemDTO.RevealRandomLetters => PowerUpTypeDTO.RevealRandomLetters,
        _ => PowerUpTypeDTO.RevealRandomLetter,
    };

    void Apply((long Quantity, RewardTypeDTO Type, PowerUpTypeDTO PowerUp)[] grants)
    {
        // All or nothing: a player never keeps half of a reward.
        foreach (var (_, type, _) in grants)
            if (type is not (RewardTypeDTO.Currency or RewardTypeDTO.MetaRating or RewardTypeDTO.PowerUp))
                throw new ArgumentOutOfRangeException($"Unsupported currency type {(int)type}");
        // Opened only after the check, so a refused type throws before the record is touched. The
        // bridge is disposed when the method ends, after the last grant is in.
        using var bridge = _repository.GetUpdateBridge();
        var purse = bridge.Data;
        // Each grant builds on the one before: two currency rewards of 50 and 20 add 70 coins.
        foreach (var (quantity, type, powerUp) in grants)
        {
            if (type == RewardTypeDTO.Currency) purse.Coins = Add(purse.Coins, quantity);
            else if (type == RewardTypeDTO.MetaRating) purse.MetaPoints = Add(purse.MetaPoints, quantity);
            else purse.PowerUps[powerUp] = Add(purse.PowerUps.GetValueOrDefault(powerUp), quantity);
        }
    }

    /// <summary>
    /// The sum is made in long and then held within int: 2,147,483,600 plus 100 gives 2,147,483,647
    /// instead of wrapping round to a negative number. Zero is no lower limit here, so 30 less 50
    /// gives -20.
    /// </summary>
    static int Add(int owned, long quantity) => (int)Math.Clamp(owned + quantity, int.MinValue, int.MaxValue);
}
