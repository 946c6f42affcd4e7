/*
 * Registers the view, letter pool, progress repositories and controllers with the container, so
 * that they can be given to one another through their interfaces. The view is taken from the
 * scene, while letters are made as copies of a template.
 */
using KestovarWords.Engine;
using KestovarWords.Level;

namespace KestovarWords.Crossword.CircleInput;

/// Brings everything that a level played by swiping is made of.
public sealed class CircleInputInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // The view must exist somewhere below this object, but may still be switched off, hence
        // the search among inactive children.
        container.BindView<IInputCircleView>(Object.GetInChildren<InputCircleView>(includeInactive: true)!);
        container.BindController<ICircleInputController, CircleInputController>();
        container.BindPool<LettersPool, ILetterView>().To<LetterView>().ToComponentOfCopy(new LetterTemplate());
        container.BindRepository<IDefaultWordSoupsProgressRepository, DefaultWordSoupsProgressRepository>();
        container.BindRepository<IDailyChallengeWordSoupProgressRepository, DailyChallengeWordSoupProgressRepository>();
        container.BindRepository<IFinalKestovarWordSoupProgressRepository, FinalKestovarWordSoupProgressRepository>();
        // One instance for all who ask, so they share whatever it holds.
        container.Bind<IWordSoupRepositoryController, WordSoupRepositoryController>().Single();
        container.BindController<ICircleInputGameController, CircleInputGameController>();
        container.BindController<IGridController, GridController>();
        container.BindController<ILetterController, LetterController>();
        container.BindController<IWordController, WordController>();
    }
}
