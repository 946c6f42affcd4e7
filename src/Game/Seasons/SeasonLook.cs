using KestovarWords.App;
using KestovarWords.Level;
using KestovarWords.Ui;

namespace KestovarWords.Seasons;

public interface ISeasonLook
{
    /// Brings colours and landscape in line with the player's season.
    void Wear();
}

/// Dresses the game for the season.
public sealed class SeasonLook(ILevelThemeMaster theme, IBackgroundController background, ISeasonsProgressRepository progress) : ISeasonLook
{
    /// The first seasons share one look.
    const int LastSeasonInFirstLook = 3;

    int _worn;

    /// The season whose look the player sees.
    public static int NumberFor(ISeasonsProgressRepository progress) => progress.SeasonNumber > LastSeasonInFirstLook ? progress.SeasonNumber : 1;

    public void Wear()
    {
        var season = NumberFor(progress);
        if (_worn == season) return;
        theme.SetThemeBySeasonNumber(season);
        if (_worn == 0) background.ShowBackgroundByIndex(season);
        else background.AnimateBackgroundSwitch(season, onComplete: null);
        _worn = season;
    }
}
