using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Accounts;

/// What a login means for the game. Without any mark it has simply succeeded.
public sealed record AuthenticateResultModel(GameSyncDTO GameData, int ActualBalanceVersion)
{
    /// Another player's progress was taken over: what lies on this device belongs to the one before.
    public bool RestoreGameRequired { get; init; }

    public bool UserRegionChanged { get; init; }
    public bool NeedUpdateApp { get; init; }

    /// The account has progress of its own.
    public bool ProgressConflict => ProgressConflictViewData is not null;

    public ProgressViewModel? ProgressConflictViewData { get; init; }

    public bool AnotherSessionActive { get; init; }

    /// Why the player wasn't let in, for whoever asks whether to try again.
    public InfoModalData? Refusal { get; init; }

    /// For the first account that the player connects.
    public BalanceRewardDTO? FirstLoginReward { get; init; }
}
