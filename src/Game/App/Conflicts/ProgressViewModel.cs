using KestovarWords.Data;

namespace KestovarWords.App;

/// How far a player is, as others see it.
public sealed record ProgressViewModel(int Level, int MasteryPoints)
{
    public static ProgressViewModel Of(PlayerSeasonProgressDTO progress) => new(progress.TotalLevelsCompleted + 1, progress.MasteryPoints);
}

public sealed record ConflictResolveViewModel(ProgressViewModel CloudProgress, ProgressViewModel LocalProgress, bool CanClose);
