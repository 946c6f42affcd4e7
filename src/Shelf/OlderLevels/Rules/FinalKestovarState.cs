namespace KestovarWords.OlderLevels;

/// What a timed attempt gives: seconds to solve the level in, and a bonus in per cent for doing so.
public readonly record struct FinalKestovarAttemptData(float SecondsLimit, float BonusRewardPercent);

/// The attempts at a timed last level, at one moment.
public readonly record struct FinalKestovarStateData(int MaxAttempts, int IncorrectAttempts, float SecondsLimit, float SecondsLeft, float CoinRewardMultiplier)
{
    /// The clock no longer matters.
    public bool IsUnlimitedTry => SecondsLimit <= 0 || IncorrectAttempts >= MaxAttempts;
}

public interface IFinalKestovarState
{
    void SetTime(float seconds);
    void SetNextAttempt();
    FinalKestovarStateData GetStateData();
}

/// Counts the attempts at a timed last level. After the last configured one its conditions stay; without any, nobody is timed.
public sealed class FinalKestovarState : IFinalKestovarState
{
    readonly IReadOnlyList<FinalKestovarAttemptData> _data;
    int _incorrectAttempts;
    float _timeRemaining;

    public int MaxAttempts => _data.Count;

    public FinalKestovarAttemptData CurrentAttemptConfig => _data.Count > 0 ? _data[Math.Clamp(_incorrectAttempts, 0, _data.Count - 1)] : default;

    public float CoinRewardMultiplier => CurrentAttemptConfig.BonusRewardPercent / 100 + 1;

    /// A negative time means that the attempt has just begun.
    public FinalKestovarState(IReadOnlyList<FinalKestovarAttemptData> data, int incorrectAttempts, float timeRemaining)
    {
        (_data, _incorrectAttempts) = (data, incorrectAttempts);
        _timeRemaining = timeRemaining < 0 ? CurrentAttemptConfig.SecondsLimit : timeRemaining;
    }

    public void SetTime(float seconds) => _timeRemaining = seconds;

    public void SetNextAttempt()
    {
        _incorrectAttempts++;
        _timeRemaining = CurrentAttemptConfig.SecondsLimit;
    }

    public FinalKestovarStateData GetStateData() => new(MaxAttempts, _incorrectAttempts, CurrentAttemptConfig.SecondsLimit, _timeRemaining, CoinRewardMultiplier);
}
