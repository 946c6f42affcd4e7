namespace KestovarWords.Home;

/// Lets granted coins fly to their counter.
public interface IShowMoneyRewardAnimationCommand
{
    Task ExecuteAsync(CancellationToken token);
}

/// Lets won mastery points fly to their counter.
public interface IShowMetaRatingRewardAnimationCommand
{
    /// Counts from the points before the reward, whatever the counter shows.
    Task ExecuteDeltaAsync(int origin, int delta, CancellationToken token);
}
