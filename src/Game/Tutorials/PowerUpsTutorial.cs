/*
 * Shows one step for the power-up that a starting level unlocks. CheckEventCondition finds the
 * power-up and stores its type, and Data then picks the step by it, so the check has to come
 * before the steps are read. TryExecute in TutorialBase keeps that order.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Tutorials;

/// Introduces each power-up in the level that unlocks it. It is over when the player has passed the last of these levels.
public sealed class PowerUpsTutorial : TutorialBase
{
    static readonly Dictionary<PowerUpTypeDTO, FtueData> Steps = new()
    {
        [PowerUpTypeDTO.RevealRandomLetter] = FtueData.Some(
            FtueTextSet.RevealRandomPowerUpLangKey, "RevealRandomLetterFtue", HighlightableObject.RevealRandomLetterPowerUp),
        [PowerUpTypeDTO.RevealRandomLetters] = FtueData.Some(
            FtueTextSet.RevealMultipleRandomPowerUpLangKey, "RevealRandomLettersFtue", HighlightableObject.RevealMultipleRandomLettersPowerUp),
        [PowerUpTypeDTO.RevealSpecificLetter] = FtueData.Some(
            FtueTextSet.RevealSpecificPowerUpLangKey, "RevealSpecificLetterFtue", HighlightableObject.RevealSpecificLetterPowerUp),
    };

    readonly IPlayerInventory _inventory;
    readonly ISeasonsController _seasonsController;
    readonly long _lastTutorialLevel;
    PowerUpTypeDTO _powerupType;

    public override string TutorialName => "PowerUpsFtue";

    /// <summary>
    /// Ignores the recorded name, which is written after the first introduction already; otherwise
    /// the later power-ups would stay unexplained. With unlocks at 3, 8 and 15 it is over from
    /// level 16.
    /// </summary>
    public override bool IsCompleted => _lastTutorialLevel < _seasonsController.TotalPlayerLevel;

    protected override IReadOnlyList<FtueData> Data => [Steps[_powerupType]];

    public PowerUpsTutorial(
        IFtueExecutor executor,
        IFtueProgressRepository progress,
        ICreateControllerCommand createControllerCommand,
        IPlayerInventory inventory,
        ISeasonsController seasonsController) : base(progress, createControllerCommand)
    {
        (_inventory, _seasonsController) = (inventory, seasonsController);
        // Zero if there are no power-ups. It must be set before WaitFor, which asks IsCompleted.
        _lastTutorialLevel = inventory.PowerUps.Values.Select(powerUp => powerUp.UnlockLevel).DefaultIfEmpty().Max();
        WaitFor<LevelStartEvent>(executor);
    }

    public override bool CheckEventCondition(IGameEvent? happened)
    {
        if (happened is not LevelStartEvent { GameMode: not GameModes.DailyChallenge } start) return false;
        if (_inventory.PowerUps.Values.FirstOrDefault(powerUp => powerUp.UnlockLevel == start.LevelNumber) is not { } unlocked) return false;
        _powerupType = unlocked.Type;
        // A type without a step is refused here, as Data would throw on it.
        return Steps.ContainsKey(_powerupType);
    }
}
