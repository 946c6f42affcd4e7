using KestovarWords.Data;

namespace KestovarWords.Economy;

public interface IPowerUpBalanceRepository
{
    BalancePowerUpDTO? this[PowerUpTypeDTO type] { get; }
}

/// From which level each power-up helps and what it costs.
public sealed class PowerUpBalanceRepository(
    IDataStorage dataStorage, IRepositoriesManager repositoriesManager, IYieldSyncService yieldSyncService)
    : SharedRepository<PowerUpDTO>(dataStorage, repositoriesManager, yieldSyncService, DataType.Static, "PowerUps"), IPowerUpBalanceRepository
{
    public BalancePowerUpDTO? this[PowerUpTypeDTO type] => Data.PowerUps.Find(powerUp => powerUp.Type == type);
}

public interface ICluePowerupPromptRepository
{
    int IncorrectTriesBeforeCluePromptTrigger { get; }
    int IncorrectTriesAfterCluePromptTrigger { get; }

    /// Whole seconds without a touch.
    int IdleDurationTimeBeforeCluePrompt { get; }
}

/// When a power-up offers itself.
public sealed class CluePowerupPromptRepository(
    IDataStorage dataStorage, IRepositoriesManager repositoriesManager, IYieldSyncService yieldSyncService)
    : SharedRepository<CluePowerupPromptDTO>(dataStorage, repositoriesManager, yieldSyncService, DataType.Static, "CluePowerupPrompt"),
        ICluePowerupPromptRepository
{
    public int IncorrectTriesBeforeCluePromptTrigger => Data.IncorrectTriesBeforeInitialTrigger;
    public int IncorrectTriesAfterCluePromptTrigger => Data.IncorrectTriesAfterInitialTrigger;
    public int IdleDurationTimeBeforeCluePrompt => Data.WiggleIdleSeconds;
}
