using KestovarWords.Data;

namespace KestovarWords.Economy;

/// The celebration of what was bought in the shop.
public interface IUIEffectsContainer
{
    void AnimateRewards(List<BalanceRewardDTO> rewards, Action onComplete);

    void Cancel();
}
