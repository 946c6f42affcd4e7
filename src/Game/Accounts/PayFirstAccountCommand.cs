using KestovarWords.Data;
using KestovarWords.Economy;

namespace KestovarWords.Accounts;

public interface IPayFirstAccountCommand
{
    /// False when nothing is owed. Without a reward from the server, the game's rules say what it is.
    bool Execute(BalanceRewardDTO? sent = null);
}

/// Rewards the player once for the first account. What the server has sent may have been lost on the way, or with a game that
/// was killed: only coins that lie in the purse count.
public sealed class PayFirstAccountCommand(ISocialConnectUserRepository accounts, ISocialConnectRepository rules, IPlayerInventory inventory) : IPayFirstAccountCommand
{
    public bool Execute(BalanceRewardDTO? sent)
    {
        if (accounts is not { RewardClaimed: false, ConnectedExternalAccounts: [var account, ..] }) return false;
        if ((sent ?? rules.GetExternalLoginReward(account.Type)) is not { } reward) return false;
        // Both reach the disk together.
        using (var bridge = accounts.GetUpdateBridge()) bridge.Data.RewardClaimed = true;
        inventory.Grant(reward, new TransactionContext(TransactionName.FirstLoginReward));
        return true;
    }
}
