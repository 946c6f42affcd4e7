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
}
