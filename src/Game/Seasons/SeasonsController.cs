/*
 * Joins the player's stored place (season, level index, levels completed) with the balance that
 * lists each season's levels. Reads go straight to the two repositories, so no copy is held here
 * that could grow stale. Writes go through an update bridge on the progress repository. When
 * either repository reports a change, the place is first brought into range, and Changed goes out
 * only after the frame has ended, so listeners read a corrected place.
 */
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Seasons;

public interface ISeasonsController
{
    event Action? Changed;

    /// Tells how many points were won or lost here and now. Those that come with the server's records were counted elsewhere.
    event Action<int>? MasteryPointsApplied;

    /// <summary>
    /// Counts over all seasons from 1. It is one more than the levels completed, so it names the
    /// level now to be played.
    /// </summary>
    int TotalPlayerLevel { get; }
    int SeasonNumber { get; }

    /// The current level's place in its season, from 0.
    int SeasonLevel { get; }

    int MasteryPoints { get; }

    /// None while the season isn't known yet.
    SeasonProgress? GetSeasonProgress();

    SeasonProgress? GetSeasonProgress(int seasonNumber);

    /// Who waits for the next season sees the one that is done.
    SeasonProgress? GetShownSeason();

    BalanceCrosswordDTO? GetCurrentLevelCrossword();
    BalanceSeasonLevelDTO? GetCurrentLevel();
    BalanceSeasonLevelDTO GetPreviousLevel();
    void CompleteCurrentLevel();
    void ApplyMasteryPoints(int delta);
    ThemeData GetPreviousThemeData();
}

/// Knows which level comes next and moves the player along the seasons.
public sealed class SeasonsController : ISeasonsController
{
    readonly ISeasonsProgressRepository _progressRepository;
    readonly ISeasonsBalanceRepository _balance;

    public event Action? Changed;
    public event Action<int>? MasteryPointsApplied;

    public SeasonsController(ISeasonsProgressRepository progressRepository, ISeasonsBalanceRepository balance)
    {
        _progressRepository = progressRepository;
        _balance = balance;
        _progressRepository.Changed += RiseChangedEvent;
        _balance.Changed += RiseChangedEvent;
        KeepInRange();
    }

    public int TotalPlayerLevel => _progressRepository.CurrentPlayerLevel;
    public int SeasonNumber => _progressRepository.SeasonNumber;
    public int SeasonLevel => _progressRepository.LevelIndex;
    public int MasteryPoints => _progressRepository.MasteryPoints;

    public SeasonProgress? GetSeasonProgress() => GetSeasonProgress(SeasonNumber);

    public SeasonProgress? GetSeasonProgress(int seasonNumber) =>
        _balance.Seasons.TryGetValue(seasonNumber, out var season) ? new SeasonProgress(season, _progressRepository) : null;

    /// <summary>
    /// With seasons up to 12 known and the player already in 13, the first look-up gives null and
    /// the second gives 12 with all levels done. Null when neither is known.
    /// </summary>
    public SeasonProgress? GetShownSeason() => GetSeasonProgress() ?? GetSeasonProgress(SeasonNumber - 1);

    public BalanceCrosswordDTO? GetCurrentLevelCrossword() => GetCurrentLevel()?.Crossword;

    public BalanceSeasonLevelDTO? GetCurrentLevel() =>
        _balance.Seasons.TryGetValue(SeasonNumber, out var season) ? season.Levels[SeasonLevel] : null;

    /// <summary>
    /// Meant for after a completed level: at index 0 it steps back to the last level of the season
    /// before. The season it reads must be in the balance, or the indexer throws.
    /// </summary>
    public BalanceSeasonLevelDTO GetPreviousLevel() =>
        SeasonLevel > 0 ? _balance.Seasons[SeasonNumber].Levels[SeasonLevel - 1] : _balance.Seasons[SeasonNumber - 1].Levels[^1];

    public void CompleteCurrentLevel()
    {
        using var bridge = _progressRepository.GetUpdateBridge();
        var progress = bridge.Data;
        // Throws for an unknown season before anything is changed. In a season of 20 levels, index
        // 19 becomes 20, which is no longer below 20, so the player stands at index 0 of the next
        // season. The total goes on counting.
        var levels = _balance.Seasons[progress.SeasonNumber].Levels.Count;
        progress.TotalLevelsCompleted++;
        progress.LevelIndex++;
        if (progress.LevelIndex < levels) return;
        progress.LevelIndex = 0;
        progress.SeasonNumber++;
    }

    public void ApplyMasteryPoints(int delta)
    {
        // The bridge ends before the event goes out, so listeners run outside the update.
        using (var bridge = _progressRepository.GetUpdateBridge()) bridge.Data.MasteryPoints += delta;
        MasteryPointsApplied?.Invoke(delta);
    }

    /// <summary>
    /// After the seventh level is completed, TotalPlayerLevel is 8 and this gives (7, 8).
    /// </summary>
    public ThemeData GetPreviousThemeData() => new(TotalPlayerLevel - 1, TotalPlayerLevel);

    void RiseChangedEvent()
    {
        KeepInRange();
        RiseAfterFrameAsync().AvoidUnobserved();
    }

    /// Brings back a place that no season has: nothing could be played there. A season that isn't known yet is right.
    void KeepInRange()
    {
        var place = _progressRepository.Record;
        var season = Math.Max(1, place.SeasonNumber);
        // An unknown season gets no real upper limit, so only a negative index is corrected there.
        // Math.Max keeps the upper bound below from falling under 0, for which Math.Clamp would
        // throw.
        var levels = _balance.Seasons.TryGetValue(season, out var known) ? Math.Max(1, known.Levels.Count) : int.MaxValue;
        var level = Math.Clamp(place.LevelIndex, 0, levels - 1);
        // Nothing is written when the place is right. So a change raised by the correction itself
        // comes to rest here on the second pass.
        if ((season, level) == (place.SeasonNumber, place.LevelIndex)) return;
        Log.Warning($"There is no level {place.LevelIndex + 1} in season {place.SeasonNumber}: the player goes on in level {level + 1} of season {season}.");
        using var bridge = _progressRepository.GetUpdateBridge();
        (bridge.Data.SeasonNumber, bridge.Data.LevelIndex) = (season, level);
    }

    async Task RiseAfterFrameAsync()
    {
        await Frames.End();
        Changed?.Invoke();
    }
}
