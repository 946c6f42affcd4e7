/*
 * Registers the mastery week's screen, data, commands, tutorials and popups in the container. It
 * sits on the object that MasteryChallengeTemplate builds, next to the MasteryChallengeView, and
 * takes the view from there, so the view must be attached before InstallBindings runs.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Settings;

namespace KestovarWords.Challenges;

/// The week of mastery points: personal milestones and a tournament.
public sealed class MasteryChallengeInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindView<IMasteryChallengeView>(Get<MasteryChallengeView>()!);
        container.Bind<MasteryScreenServices>();
        container.BindScreen<IMasteryChallengeViewController, MasteryChallengeViewController>(GameState.MasteryChallenge);
        container.BindLobbyButton<MasteryButton>();
        container.BindSingleController<IMasteryChallengeController, MasteryChallengeController>();
        // One shared mapper: the button, the controller and the screen must see the same progress
        // and hear the same ProgressChange, or a claim on the screen would leave the lobby's badge
        // behind.
        container.Bind<IMCDataMapper, MCDataMapper>().Also<IDisposable>().Single();
        container.BindRepository<IMCBallanceRepository, MCBallanceRepository>();
        container.BindRepository<IMCProgressRepository, MCProgressRepository>();
        container.Bind<IRequestMasteryChallengeLeaderboardCommand, RequestMasteryChallengeLeaderboardCommand>();
        container.Bind<IRequestClaimTournamentRewardCommand, RequestClaimTournamentRewardCommand>();
        container.Bind<ILocalNotification, MasteryChallengeComplete>();
        container.Bind<IMasteryChallengeGameTutorial, MasteryChallengeGameTutorial>().SingleAtStart(StartTurns.Tutorials);
        container.Bind<IMasteryChallengeLobbyTutorial, MasteryChallengeLobbyTutorial>().SingleAtStart(StartTurns.Tutorials);
        // These two aren't started with the others: the screen's controller runs them through
        // TryExecute when it opens their tab.
        container.Bind<IMasteryChallenge1Tutorial, MasteryChallenge1Tutorial>().Single();
        container.Bind<IMasteryChallenge2Tutorial, MasteryChallenge2Tutorial>().Single();
        container.BindPopup<IMasteryNotificationPopupController, MasteryNotificationPopupController, MasteryNotificationPopupView>(new MasteryNotificationPopupTemplate());
        container.BindPopup<ICompetitionInfoPopupController, CompetitionInfoPopupController, CompetitionInfoPopupView>(new CompetitionInfoPopupTemplate());
    }
}
