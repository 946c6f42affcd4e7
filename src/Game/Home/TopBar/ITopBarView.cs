using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Home;

/// The strip over every screen: what the player owns, and the way out.
public interface ITopBarView : IView
{
    event Action? BackClick;
    event Action? HomeClick;

    /// The shop's own button.
    event Action? ButtonShopClick;

    /// The button beside the coins.
    event Action? CashShopClick;

    event Action? SettingsClick;
    event Action? LeaderboardClick;

    /// Where won coins and points fly.
    Transform CoinIcon { get; }
    Transform MasteryIcon { get; }

    bool InputEnabled { get; }
    void Initialize(IPlayerInventory inventory);
    void ToggleShopIconButton(bool on);
    void SetCoins(long value);
    void SetMetaRating(int value);
    Task SetMetaRatingAnimatedAsync(int value, CancellationToken cancel, float duration = 0);
    void ToggleTopBarContentVisible(bool on);
    void ShowScreenTitle(string label);
    void HideScreenTitle();
    void ShowHomeButton();
    void ShowSettingsButton();

    /// Off, the buttons look as if they were off too.
    void ToggleActivity(bool on);

    /// Off, the buttons keep their look.
    void ToggleInput(bool on);

    void ShowBackButton();
    void LeaderboardInput(bool on);
    void HideAllButtons();
    Task UpdateCoinsAnimatedAsync(CancellationToken cancel, float duration = 0);

    /// The height below which a crossword may begin.
    float TopBarGameGridBorder(bool additional);
}
