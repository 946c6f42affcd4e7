using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

/// The home of the game: the season's house, the way into the next level, and a button for everything else.
public interface ILobbyView : IView, ICoordinatedView
{
    event Action? InboxClickedEvent;
    event Action? DailyChallengeClickEvent;
    event Action? FreeLoginBonusClickEvent;
    event Action? FacebookLoginClickEvent;
    event Action? LTOClickEvent;
    event Action? MasteryChallengeClickEvent;
    event Action<JourneyClickDestination>? JourneyClickEvent;

    bool IsHomeShowing { get; }

    void Initialize();
    void ActivateHomeScreen();
    void SetFreeLoginBonusState(bool unlocked);

    /// The label names the reward for connecting an account.
    void SetFacebookLoginButtonState(bool visible, string? rewardLabel);

    void SetLimitedTimeOfferButtonState(bool visible, int offersCount, DateTime endTime, Action? onTimerEnd);
    void SetMasteryChallengeButtonState(bool unlocked, int rewardsCount);
    void ToggleButtonsVisible(bool visible, Action? onComplete);
    void SetMetaGameData(SeasonProgress progress, int playerLevel, ThemeData themeData);
    void SetDailyChallengeData(PreviewData data);
    void SetInboxButtonData(int count);
}
