/*
 * Gives read access to two static records: the balance of the power-ups and the settings for
 * prompting them. Values are read from Data at each call, so no copy is kept.
 */
using KestovarWords.Data;

namespace KestovarWords.Economy;

public interface IPowerUpBalanceRepository
{
    BalancePowerUpDTO? this[PowerUpTypeDTO type] { get; }
}

/// From which level each power-up helps and what it costs.
public sealed class PowerUpBalanceRepository(RecordSharing sharing)
    : SharedRepository<PowerUpDTO>(sharing, DataType.Static, "PowerUps"), IPowerUpBalanceRepository
{
    /// <summary>
    /// The first entry of the type wins.
    /// </summary>
    public BalancePowerUpDTO? this[PowerUpTypeDTO type] => Data.PowerUps.Find(powerUp => powerUp.Type == type);
}

public interface ICluePowerupPromptRepository
{
    int IncorrectTriesBeforeCluePromptTrigger { get; }
    /// <summary>
    /// With 3 before and 2 after, CluePowerUpPrompt reacts to wrong tries 3, 5, 7 and so on. A 0
    /// here stops these prompts altogether, since its division then gives no whole number.
    /// </summary>
    int IncorrectTriesAfterCluePromptTrigger { get; }

    /// Whole seconds without a touch.
    int IdleDurationTimeBeforeCluePrompt { get; }
}

/// When a power-up offers itself.
public sealed class CluePowerupPromptRepository(RecordSharing sharing)
    : SharedRepository<CluePowerupPromptDTO>(sharing, DataType.Static, "CluePowerupPrompt"), ICluePowerupPromptRepository
{
    public int IncorrectTriesBeforeCluePromptTrigger => Data.IncorrectTriesBeforeInitialTrigger;
    public int IncorrectTriesAfterCluePromptTrigger => Data.IncorrectTriesAfterInitialTrigger;
    public int IdleDurationTimeBeforeCluePrompt => Data.WiggleIdleSeconds;
}
