using KestovarWords.Data;

namespace KestovarWords.Economy;

/// Which power-up should offer itself, if any.
public readonly record struct CluePowerUpPromptData(PowerUpTypeDTO? PowerUpToPrompt);

public interface ICluePowerUpPrompt
{
    CluePowerUpPromptData GetCluePowerUpPromptData(int incorrectTries);
    CluePowerUpPromptData GetIdleCluePowerUpPromptData();

    /// Whole seconds without a touch.
    int GetWaitSecondsForClueWiggleLoop();
}

/// Suggests help to a player who is stuck: the cheapest in stock, or else the cheapest to buy.
public sealed class CluePowerUpPrompt(IPlayerInventory inventory, ICluePowerupPromptRepository settings) : ICluePowerUpPrompt
{
    public CluePowerUpPromptData GetCluePowerUpPromptData(int incorrectTries)
    {
        var (first, every) = (settings.IncorrectTriesBeforeCluePromptTrigger, settings.IncorrectTriesAfterCluePromptTrigger);
        var round = (float)(incorrectTries - first) / every + 1;
        return round > 0 && round % 1 == 0 ? GetIdleCluePowerUpPromptData() : default;
    }

    public CluePowerUpPromptData GetIdleCluePowerUpPromptData()
    {
        var open = inventory.PowerUps.Values.Where(powerUp => powerUp.State == PowerUpState.Unlocked).OrderBy(powerUp => powerUp.CoinsCost).ToArray();
        return new((open.FirstOrDefault(powerUp => powerUp.Quantity > 0) ?? open.FirstOrDefault())?.Type);
    }

    public int GetWaitSecondsForClueWiggleLoop() => settings.IdleDurationTimeBeforeCluePrompt;
}
