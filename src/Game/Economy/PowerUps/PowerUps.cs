/*
 * Decides whether a power-up may be used and takes the payment for it. State compares the player's
 * level with two thresholds from the balance, CanUse further asks for a charge or enough coins,
 * and Consume checks CanUse again before it changes the inventory. Nothing is cached here: the
 * properties read the repositories anew, so an answer may differ after each change of stock, coins
 * or level. The three sealed classes differ only in the type they pass down, which is the key to
 * both stock and balance.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

/// <summary>
/// The button's animator compares with these numbers to choose what it shows.
/// </summary>
public enum PowerUpState
{
    Hidden = 0,
    Revealed = 1,
    Unlocked = 2,
}

/// A kind of help as the level sees it: whether the player may use it, and what that costs.
public interface IPowerUp
{
    PowerUpTypeDTO Type { get; }

    /// Charges in stock.
    long Quantity { get; }

    long CoinsCost { get; }
    long UnlockLevel { get; }
    bool CanUse { get; }
    PowerUpState State { get; }

    /// Pays for one use: a charge while there is one, then coins.
    void Consume();
}

public abstract class BasePowerUp(
    PowerUpTypeDTO type,
    IPlayerInventoryRepository inventory,
    IPowerUpBalanceRepository balance,
    ISeasonsProgressRepository seasonsProgress) : BaseController, IPowerUp
{
    public PowerUpTypeDTO Type => type;

    /// <summary>
    /// A type that the inventory has no entry for counts as zero charges.
    /// </summary>
    public long Quantity => inventory.PowerUps.GetValueOrDefault(type);

    public long CoinsCost => Balance.ImpulseCoinCost;

    public long UnlockLevel => Balance.UnlockLevel;

    /// <summary>
    /// With no charge, 50 coins and a cost of 80 this is false; a single charge makes it true
    /// whatever the coins.
    /// </summary>
    public virtual bool CanUse => State == PowerUpState.Unlocked && (CanUseAsDefault || CanUseForCoins);

    public virtual PowerUpState State
    {
        get
        {
            // The higher threshold is tested first: with reveal at 5 and unlock at 10, level 7
            // gives Revealed and level 10 Unlocked.
            var level = seasonsProgress.CurrentPlayerLevel;
            return level >= Balance.UnlockLevel ? PowerUpState.Unlocked
                : level >= Balance.RevealLevel ? PowerUpState.Revealed
                : PowerUpState.Hidden;
        }
    }

    protected virtual bool CanUseAsDefault => Quantity > 0;

    protected virtual bool CanUseForCoins => inventory.Coins >= CoinsCost;

    /// <summary>
    /// State reads this too, so even a power-up that is still hidden needs its balance entry.
    /// </summary>
    BalancePowerUpDTO Balance => balance[type] ?? throw new InvalidOperationException($"The power-up {type} isn't configured.");

    public void Consume()
    {
        if (!CanUse) return;
        // A charge goes first: with 1 charge and 500 coins the stock falls to 0 and the coins
        // stay.
        var takesCharge = CanUseAsDefault;
        using var bridge = inventory.GetUpdateBridge();
        if (takesCharge) bridge.Data.PowerUps[type]--;
        else bridge.Data.Coins -= (int)CoinsCost;
    }

    protected override void OnDispose() { }
}

/// Lights one letter of the selected word.
public sealed class RandomLetterBasePowerUp(
    IPlayerInventoryRepository inventory, IPowerUpBalanceRepository balance, ISeasonsProgressRepository seasonsProgress)
    : BasePowerUp(PowerUpTypeDTO.RevealRandomLetter, inventory, balance, seasonsProgress);

/// Lights several letters anywhere.
public sealed class RandomLettersBasePowerUp(
    IPlayerInventoryRepository inventory, IPowerUpBalanceRepository balance, ISeasonsProgressRepository seasonsProgress)
    : BasePowerUp(PowerUpTypeDTO.RevealRandomLetters, inventory, balance, seasonsProgress);

/// Lights the letter that the player points at.
public sealed class SpecificLettersPowerUp(
    IPlayerInventoryRepository inventory, IPowerUpBalanceRepository balance, ISeasonsProgressRepository seasonsProgress)
    : BasePowerUp(PowerUpTypeDTO.RevealSpecificLetter, inventory, balance, seasonsProgress);
