using KestovarWords.Data;

namespace KestovarWords.Accounts;

/// How far a player is, as others see it.
public sealed record ProgressViewModel(int Level, int MasteryPoints, int? Coins)
{
    /// An older server doesn't tell what the player owns.
    public static ProgressViewModel Of(PlayerSeasonProgressDTO progress, PlayerInventoryDTO? purse) =>
        new(progress.TotalLevelsCompleted + 1, progress.MasteryPoints, purse?.Coins);
}

public sealed record ConflictResolveViewModel(ProgressViewModel CloudProgress, ProgressViewModel LocalProgress, bool CanClose);
