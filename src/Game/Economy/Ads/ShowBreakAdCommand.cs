using KestovarWords.Seasons;

namespace KestovarWords.Economy;

/// Shows a full-screen ad on the way to the next level, when it is time for one and the break is still free.
public sealed class ShowBreakAdCommand(IAdStrategy adStrategy, IAdService adService, LevelBreak levelBreak)
{
    public Task ExecuteAsync() =>
        adStrategy.CanAndShouldShow(AdType.Interstitial) && levelBreak.TryAsk() ? adService.ShowAsync(AdPlacementName.PreJourneyGame) : Task.CompletedTask;
}
