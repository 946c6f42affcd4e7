/*
 * Registers what the daily challenge consists of with the container: its panel, controllers,
 * notifications, commands, summary screen and repositories, and then the same for its monthly
 * rewards. Nothing is decided here beyond which class answers for which interface.
 */
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Settings;

namespace KestovarWords.Challenges;

/// The crossword of the day with its stars. Its button lies in the lobby.
public sealed class DailyChallengeInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // Taken from the installer's own object, where the panel template adds the view before it
        // adds this component.
        var panel = Get<DailyChallengeGameInfoView>()!;
        container.BindView<IDailyChallengeGameInfoView>(panel);
        // The panel answers for a second interface with the same instance, so whoever asks for the
        // star source gets the main star of the bar in use.
        container.Bind<IStarSource>().ToInstance(panel);
        container.BindSingleController<IDailyChallengeController, DailyChallengeController>();
        // Both notifications go under one interface, each with its own condition and time in
        // GetData.
        container.Bind<ILocalNotification, DailyChallengeNewNotification>();
        container.Bind<ILocalNotification, DailyChallengeEndingNotification>();
        container.Bind<ICreateDailyChallengeControllerCommand, CreateDailyChallengeModeControllerCommand>();
        container.BindController<IDailyChallengeModeController, DailyChallengeModeController>();
        container.Bind<IDCLevelCompleteCommand, DailyChallengeLevelCompleteCommand>();
        container.BindSummaryScreen<IDailyChallengeSummaryScreenController, DailyChallengeSummaryScreenController, DailyChallengeSummaryModel>();
        container.BindRepository<IDailyChallengeBalanceRepository, DailyChallengeBalanceRepository>();
        container.BindRepository<IDailyChallengeCrosswordProgressRepository, DailyChallengeCrosswordProgressRepository>();
        container.BindRepository<IDailyChallengeSharedProgressRepository, DailyChallengeSharedProgressRepository>();

        container.BindSingleController<IDailyChallengeRewardsController, DailyChallengeRewardsController>();
        container.BindRepository<IDailyChallengeRewardsProgressRepository, DailyChallengeRewardsProgressRepository>();
        container.BindRepository<IDailyChallengeRewardsBalanceRepository, DailyChallengeRewardsBalanceRepository>();
        container.BindPopup<IDCPopupController, DCPopupController, MonthlyRewardsPopupView>(new MonthlyRewardsPopupTemplate());
    }
}
