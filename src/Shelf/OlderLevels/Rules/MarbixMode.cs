/*
 * Adds a jackpot that shrinks with wrong answers to a grid game that it wraps. SubmitSolution lets
 * the base rules judge the answer, then has MarbixJackpotState count a wrong one and keeps the
 * step in JackpotChange. The reward is worked out from that count whenever the state is asked for
 * and is not stored. Only the count is saved, through MarbixModeSpecificData.
 */
using KestovarWords.Level;

namespace KestovarWords.OlderLevels;

public interface IMarbixMode : IGridBasedGame
{
    MarbixJackpotStateData JackpotState { get; }

    /// What the last answer did to the number of wrong ones.
    Change<int> JackpotChange { get; }

    bool HasPlayerMadeNoMarbixProgress { get; }
}

public readonly record struct MarbixJackpotStateData(int MaxAttempts, int IncorrectAttempts, int CoinReward);

/// A level with a jackpot, which every wrong answer makes smaller. Single letters don't touch it.
public sealed class MarbixMode(IGridBasedGame baseGame, MarbixJackpotState jackpot) : GridBasedGameRules(baseGame), IMarbixMode
{
    public MarbixJackpotStateData JackpotState => jackpot.GetStateData();

    /// <summary>
    /// Starts as no change at the present count, so a resumed level doesn't report its old mistakes
    /// as a new loss.
    /// </summary>
    public Change<int> JackpotChange { get; private set; } = Change<int>.None(jackpot.IncorrectAttempts);

    /// <summary>
    /// The count alone is not enough, because revealed letters leave the jackpot as it is.
    /// </summary>
    public bool HasPlayerMadeNoMarbixProgress => jackpot.IncorrectAttempts == 0 && AllPuzzleStates.All(static word => word.NothingRevealed);

    public override SubmissionResult SubmitSolution(string id, string solution)
    {
        var result = base.SubmitSolution(id, solution);
        // Any other result resets the change, so an earlier loss is not reported twice.
        JackpotChange = result.ResultStatus == SubmissionResult.Status.Incorrect
            ? jackpot.HandleIncorrectAttempt()
            : Change<int>.None(jackpot.IncorrectAttempts);
        return result;
    }

    public override IModeSpecificData GetModeSpecificData() => new MarbixModeSpecificData { IncorrectAttempts = jackpot.IncorrectAttempts };
}

/// Counts the wrong answers until there is nothing more to lose.
public sealed class MarbixJackpotState(IMarbixRepository jackpot, int incorrectAttempts)
{
    public int IncorrectAttempts { get; private set; } = incorrectAttempts;

    public Change<int> HandleIncorrectAttempt()
    {
        var before = IncorrectAttempts;
        // At the limit the count stays, and the change then has equal ends, such as 3 and 3.
        if (before < jackpot.MaxAttempts()) IncorrectAttempts++;
        return new Change<int>(before, IncorrectAttempts);
    }

    public MarbixJackpotStateData GetStateData() => new(jackpot.MaxAttempts(), IncorrectAttempts, GetCoinReward());

    int GetCoinReward()
    {
        var full = (float)jackpot.MaxCoinRewardAmount;
        // The reduction is a fraction of the full reward for each wrong answer. With 1000 coins
        // and 0.25, two wrong answers leave 500. The count is capped again here because a loaded
        // one may be above the limit.
        return (int)MathF.Floor(full - jackpot.ReductionPercent * Math.Min(IncorrectAttempts, jackpot.MaxAttempts()) * full);
    }
}

public sealed class MarbixModeSpecificData : IModeSpecificData
{
    public const string IncorrectAttemptsKey = "jackpot_incorrect_attempts";

    public int IncorrectAttempts { get; set; }

    public Dictionary<string, object> GetModeSpecificDataAsDictionary() => new() { [IncorrectAttemptsKey] = IncorrectAttempts };

    public void PopulateFrom(IReadOnlyDictionary<string, object> dictionary) =>
        IncorrectAttempts = dictionary.GetNumber(IncorrectAttemptsKey, IncorrectAttempts);

    public void Clear() => IncorrectAttempts = 0;
}
