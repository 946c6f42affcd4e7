using KestovarWords.Data;
using KestovarWords.Economy;

namespace KestovarWords.Crossword;

/// The kind of power-up whose button invites the player, if any.
public readonly record struct CluePowerUpPromptData(PowerUpTypeDTO? PowerUpToPrompt)
{
    public bool ShouldPromptPowerUp => PowerUpToPrompt is not null;
}

public interface ICluePowerUpPrompt
{
    /// After so many wrong answers.
    CluePowerUpPromptData GetCluePowerUpPromptData(int incorrectAttempts);

    CluePowerUpPromptData GetIdleCluePowerUpPromptData();
    int GetWaitSecondsForClueWiggleLoop();
}

/// Decides when help offers itself to a player who is stuck, and which.
public sealed class CluePowerUpPrompt(IPlayerInventory inventory, ICluePowerupPromptRepository settings) : ICluePowerUpPrompt
{
    public CluePowerUpPromptData GetCluePowerUpPromptData(int incorrectAttempts)
    {
        var since = incorrectAttempts - settings.IncorrectTriesBeforeCluePromptTrigger;
        var step = settings.IncorrectTriesAfterCluePromptTrigger;
        return inventory.PowerUps.Count > 0 && step != 0 && since % step == 0 && since / step >= 0 ? Choose() : default;
    }

    public CluePowerUpPromptData GetIdleCluePowerUpPromptData() => Choose();

    public int GetWaitSecondsForClueWiggleLoop() => settings.IdleDurationTimeBeforeCluePrompt;

    /// The cheapest one in stock, else the cheapest.
    CluePowerUpPromptData Choose()
    {
        var usable = inventory.PowerUps.Values.Where(powerUp => powerUp.State == PowerUpState.Unlocked).OrderBy(powerUp => powerUp.CoinsCost).ToList();
        return new CluePowerUpPromptData((usable.Find(powerUp => powerUp.Quantity > 0) ?? usable.FirstOrDefault())?.Type);
    }
}
