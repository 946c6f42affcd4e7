/*
 * Tells the container which class stands behind each interface of the season, jackpot and timed
 * levels. InstallBindings only registers; HangBehindLevel is the factory that runs when the timed
 * level's view is asked for. IUILayout must be resolvable by then, since the view is hung under
 * its main placeholder.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.OlderLevels;

/// Kinds of level that the game knows and no longer opens. Their parts are only made when somebody asks for them.
public sealed class OlderLevelsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.Bind<IJourneyModeGameRepository, JourneyModeGameRepository>().Single();
        container.Bind<IGridBasedGameRepository, GridBasedGameRepository>().Single();
        container.Bind<IMarbixPuzzleCriteriaChecker, MarbixPuzzleCriteriaChecker>();
        container.BindRepository<IFinalKestovarAltCrosswordStateRepository, FinalKestovarAltCrosswordStateRepository>();

        // Single matters here: the factory adds a screen to the scene, so a second run would leave
        // two of them.
        container.Bind<IFinalKestovarView>().ToFactory(HangBehindLevel).Single();
        container.BindRepository<IFinalKestovarRepository, FinalKestovarRepository>();
        container.BindRepository<IFinalKestovarProgressRepository, FinalKestovarProgressRepository>();
        container.BindController<IFinalKestovarModeController, FinalKestovarModeController>();
        container.Bind<IFinalKestovarLevelCompleteCommand, FinalKestovarLevelCompleteCommand>();
        container.BindPopup<ITimeIsUpPopupController, TimeIsUpPopupController, TimeIsUpPopupView>(new TimeIsUpPopupTemplate());
        container.BindSummaryScreen<IFinalKestovarSummaryScreenController, FinalKestovarSummaryScreenController, FinalKestovarLevelResult>();
    }

    static FinalKestovarView HangBehindLevel(Container container)
    {
        var screen = new FinalKestovarViewTemplate().Make().Under(container.Resolve<IUILayout>().MainPlaceholder.Object);
        // As the first sibling the screen is drawn before the others under the placeholder, which
        // therefore cover it.
        screen.Transform.SetAsFirstSibling();
        // Inactive objects are searched too, so the view is found even while its screen is hidden.
        return screen.GetInChildren<FinalKestovarView>(includeInactive: true)!;
    }
}
