using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

/// The home of the game: the season's house, the way into the next level, and a button for everything else.
public interface ILobbyView : IView, ICoordinatedView
{
    /// Carries what the feature's button does: see `LobbyButton.Press`.
    event Action<Func<GameState?>>? ButtonClickEvent;

    event Action<JourneyClickDestination>? JourneyClickEvent;

    bool IsHomeShowing { get; }

    /// The first call fills the row with the features' buttons.
    void Initialize(IReadOnlyList<LobbyButton> buttons);

    void ActivateHomeScreen();

    /// Shows what the features say of their buttons now.
    void RefreshButtons();

    void ToggleButtonsVisible(bool visible, Action? onComplete);
    void SetMetaGameData(SeasonProgress progress, int playerLevel, ThemeData themeData);
    void SetDailyChallengeData(PreviewData data);
}
