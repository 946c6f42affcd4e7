using KestovarWords.Data;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

/// What the player earns by playing.
public static class EarnedRewards
{
    /// Mastery points count twice over: in the purse and on the player's road. This keeps the two in step.
    public static void GrantEarned(
        this IPlayerInventory inventory, ISeasonsController seasonsController, TransactionContext reason, params BalanceRewardDTO[] rewards)
    {
        inventory.Grant(reason, rewards);
        foreach (var reward in rewards)
            if (reward.Type == RewardTypeDTO.MetaRating)
                seasonsController.ApplyMasteryPoints(reward.Quantity);
    }
}
