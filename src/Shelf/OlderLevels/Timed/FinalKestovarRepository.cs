/*
 * Turns the shared record of timed attempts into Attempts, one entry for each reward config in the
 * record's order, and reads it again on new data and on reset.
 */
using KestovarWords.Data;

namespace KestovarWords.OlderLevels;

public interface IFinalKestovarRepository
{
    FinalKestovarAttemptData[] Attempts { get; }
}

public sealed class FinalKestovarRepository : SharedRepository<FinalKestovarDTO>, IFinalKestovarRepository
{
    public FinalKestovarAttemptData[] Attempts { get; private set; } = [];

    public FinalKestovarRepository(RecordSharing sharing) : base(sharing, DataType.Static, "FinalKestovar") => Read(Data);

    protected override void HandleNewData(ref FinalKestovarDTO data) => Read(data);

    protected override void OnReset() => Read(Data);

    /// What is missing stays as it was.
    void Read(FinalKestovarDTO? data)
    {
        // Without a record or its configs the previous array stays, while an empty list of configs
        // does replace it.
        if (data?.RewardConfigs is { } attempts)
            Attempts = [.. attempts.Select(static attempt => new FinalKestovarAttemptData(attempt.TimeLimit, attempt.RewardPercentage))];
    }
}
