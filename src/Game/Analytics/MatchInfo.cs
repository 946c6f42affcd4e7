namespace KestovarWords.Analytics;

/// Names of modes as the back ends know them.
public static class AnalyticsConstants
{
    public const string JourneyMode = "journey_mode";
    public const string DailyChallengeMode = "daily_challenge";
    public const string MarbixMode = "marbix_mode";
    public const string FinalKestovarMode = "final_kestovar_mode";
    public const string FinalKestovarAltMode = "final_kestovar_alt_mode";
    public const string Unknown = "unknown";
}

/// One level being played. Its identifier lasts through restarts until the player moves on.
public sealed class MatchInfo(string gameMode, string season, string gameLabel, Guid guid, DateTime puzzleStartTime)
{
    readonly Dictionary<string, int> _puzzlesSolveAttempts = [];

    public string GameMode { get; } = gameMode;
    public string Season { get; } = season;

    /// The player's level.
    public string GameLabel { get; } = gameLabel;

    public Guid Guid { get; } = guid;
    public Guid LastSelectedWordId { get; private set; }

    /// When the current word was selected.
    public DateTime PuzzleStartTime { get; private set; } = puzzleStartTime;

    public void UpdateLastUnselectedWordId(Guid newWordGuid)
    {
        if (newWordGuid == LastSelectedWordId) return;
        LastSelectedWordId = newWordGuid;
        PuzzleStartTime = SystemTime.Now;
    }

    public void UpdateIncorrectAttempts(string puzzleId) => _puzzlesSolveAttempts[puzzleId] = GetPuzzleIncorrectAttempts(puzzleId) + 1;

    public int GetPuzzleIncorrectAttempts(string puzzleId) => _puzzlesSolveAttempts.GetValueOrDefault(puzzleId);
}
