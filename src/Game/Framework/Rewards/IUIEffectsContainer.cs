using KestovarWords.Data;

namespace KestovarWords.Framework;

/// The celebration of what was bought in the shop.
public interface IUIEffectsContainer
{
    void AnimateRewards(List<BalanceRewardDTO> rewards, Action onComplete);

    void Cancel();
}
