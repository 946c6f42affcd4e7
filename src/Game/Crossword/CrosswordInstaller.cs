using KestovarWords.Engine;

namespace KestovarWords.Crossword;

/// What a level has in both styles of letter input.
public sealed class CrosswordInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.BindController<IClueController, ClueController>();
        container.BindRepository<IMonogramFrequenciesRepository, MonogramFrequenciesRepository>();
    }
}
