using KestovarWords.Ui;

namespace KestovarWords.Seasons;

public interface ISeasonLook
{
    /// Brings colours and landscape in line with the season whose house the player sees.
    void Wear();
}

/// Dresses the game for the season.
public sealed class SeasonLook(ILevelThemeMaster theme, IBackgroundController background, ISeasonsController seasons) : ISeasonLook
{
    /// The first seasons share one look.
    const int LastSeasonInFirstLook = 3;

    const int Looks = 5;

    int _worn;

    /// The look to paint ahead at the start, when the levels aren't read yet. Who waits for new ones will see another.
    public static int NumberFor(ISeasonsProgressRepository progress) => NumberFor(progress.SeasonNumber);

    /// Which of the five looks a season wears, from 1.
    public static int LookOf(int season) => (NumberFor(season) - 1) % Looks + 1;

    static int NumberFor(int season) => season > LastSeasonInFirstLook ? season : 1;

    public void Wear()
    {
        var season = NumberFor(seasons.GetShownSeason()?.CurrentSeasonNumber ?? seasons.SeasonNumber);
        if (_worn == season) return;
        var isFirst = _worn == 0;
        _worn = season;
        if (!isFirst)
        {
            ChangeAsync(season).AvoidUnobserved();
            return;
        }
        theme.SetThemeBySeasonNumber(season);
        background.ShowBackgroundByIndex(season);
    }

    /// Sky, house and bars change together.
    async Task ChangeAsync(int season)
    {
        await background.AnimateBackgroundSwitch(season, onComplete: null);
        if (_worn == season) theme.BlendToSeason(season, BackgroundView.SwitchSeconds);
    }
}
