/*
 * Registers in the container the summary's view, its services and the screen controller that
 * handles a regular level's result.
 */
using KestovarWords.Engine;

namespace KestovarWords.Level;

public sealed class SummaryInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindView<ISummaryView>(Get<SummaryView>()!);
        container.Bind<SummaryServices>();
        container.BindSummaryScreen<IRegularResultScreenController, RegularSummaryScreenController, RegularLevelResult>();
    }
}
