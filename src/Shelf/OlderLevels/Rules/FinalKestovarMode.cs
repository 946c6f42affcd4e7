/*
 * Puts a clock on a grid game that it wraps. The caller runs the clock: it reports the seconds
 * left through OnTimeUpdate and calls OnTimeOver at the end, which counts a lost attempt and sets
 * the time for the next one. Answers pass through to the base rules, so a wrong one costs no
 * attempt here.
 */
namespace KestovarWords.OlderLevels;

public interface IFinalKestovarMode : IGridBasedGame
{
    FinalKestovarStateData StateData { get; }
    /// <summary>
    /// Takes the time that remains, not the time that has passed since the last call.
    /// </summary>
    void OnTimeUpdate(float seconds);
    void OnTimeOver();
}

/// A season's last level against the clock.
public sealed class FinalKestovarMode(IGridBasedGame baseGame, FinalKestovarState modeSpecificState) : GridBasedGameRules(baseGame), IFinalKestovarMode
{
    public FinalKestovarStateData StateData => modeSpecificState.GetStateData();

    public void OnTimeUpdate(float seconds) => modeSpecificState.SetTime(seconds);

    public void OnTimeOver() => modeSpecificState.SetNextAttempt();

    public override IModeSpecificData GetModeSpecificData() =>
        new FinalKestovarModeSpecificData { IncorrectAttempts = StateData.IncorrectAttempts, TimeLeft = StateData.SecondsLeft };
}

public sealed class FinalKestovarModeSpecificData : IModeSpecificData
{
    public const string IncorrectAttemptsKey = "incorrect_attempts", TimeLeftKey = "time_left";

    /// <summary>
    /// A negative time makes FinalKestovarState start with the attempt's full limit. A 0 would be
    /// kept as a clock that has run out.
    /// </summary>
    const float NotBegun = -1;

    public int IncorrectAttempts { get; set; }

    public float TimeLeft { get; set; } = NotBegun;

    public Dictionary<string, object> GetModeSpecificDataAsDictionary() => new() { [IncorrectAttemptsKey] = IncorrectAttempts, [TimeLeftKey] = TimeLeft };

    public void PopulateFrom(IReadOnlyDictionary<string, object> dictionary)
    {
        IncorrectAttempts = dictionary.GetNumber(IncorrectAttemptsKey, IncorrectAttempts);
        TimeLeft = dictionary.GetNumber(TimeLeftKey, TimeLeft);
    }

    public void Clear() => (IncorrectAttempts, TimeLeft) = (0, NotBegun);
}
