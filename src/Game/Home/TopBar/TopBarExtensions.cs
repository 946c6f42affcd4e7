using KestovarWords.Analytics;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

public static class TopBarExtensions
{
    /// The top bar as screens beside the lobby and the levels want it, over the landscape alone.
    public static void AccompanyScreen(this ITopBarView topBar, IBackgroundController background, Horizon horizon)
    {
        topBar.HideScreenTitle();
        background.ResetView();
        background.MoveHorizon(horizon);
        topBar.ToggleTopBarContentVisible(true);
        topBar.ToggleActivity(true);
        // Who left the lobby at once left it before the bar took clicks.
        topBar.ToggleInput(true);
        topBar.LeaderboardInput(false);
    }

    /// Both of the bar's buttons for the shop lead there until the handle is disposed. The analytics hear from which screen.
    public static IDisposable LeadToShop(this ITopBarView topBar, IAnalyticsDispatcher analytics, string screen, Action goToShop)
    {
        topBar.ButtonShopClick += OnButton;
        topBar.CashShopClick += OnCash;
        return new DisposableSource(() =>
        {
            topBar.ButtonShopClick -= OnButton;
            topBar.CashShopClick -= OnCash;
        });

        void OnButton() => Go("top_bar_shop_click");

        void OnCash() => Go("top_bar_cash_click");

        void Go(string button)
        {
            analytics.LogShopButtonClickEvent(button, screen);
            goToShop();
        }
    }
}
