/*
 * Builds reward records: coins count as currency, while the three kinds of revealed letters are
 * power-up charges that go through Charges.
 */
using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// Short names for the rewards that every feature gives.
static class Gift
{
    public static BalanceRewardDTO Coins(int quantity) => new() { Key = "coins", Type = RewardTypeDTO.Currency, Item = RewardItemDTO.Coins, Quantity = quantity };

    public static BalanceRewardDTO Letter(int quantity) => Charges(RewardItemDTO.RevealRandomLetter, quantity);

    public static BalanceRewardDTO Letters(int quantity) => Charges(RewardItemDTO.RevealRandomLetters, quantity);

    public static BalanceRewardDTO ChosenLetter(int quantity) => Charges(RewardItemDTO.RevealSpecificLetter, quantity);

    /// <summary>
    /// The key is the enum member's name, so renaming the member changes the key in the records.
    /// </summary>
    static BalanceRewardDTO Charges(RewardItemDTO item, int quantity) => new() { Key = item.ToString(), Type = RewardTypeDTO.PowerUp, Item = item, Quantity = quantity };
}
