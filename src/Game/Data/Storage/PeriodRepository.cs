namespace KestovarWords.Data;

/// A shared record that counts for a day, a week or a month. Who has once played with a clock that was ahead, even a year, needn't wait until then:
/// an end that lies further ahead than it ever can is put back. What was won, solved or claimed stays, since a clock that is some hours behind looks
/// just the same.
public abstract class PeriodRepository<T> : SharedRepository<T> where T : class, IGameDataId, new()
{
    readonly IFramePulse _framePulse;

    /// The end of what begins now.
    protected virtual DateTime LatestEnd => SystemTime.NextMidnight;

    protected PeriodRepository(RecordSharing sharing, IFramePulse framePulse, string fileName) : base(sharing, DataType.Dynamic, fileName)
    {
        _framePulse = framePulse;
        _framePulse.TickEvent += OnTick;
        OnTick(0);
    }

    public override void Dispose()
    {
        _framePulse.TickEvent -= OnTick;
        base.Dispose();
    }

    protected abstract DateTime GetEnd(T data);

    protected abstract void SetEnd(T data, DateTime end);

    /// The record's time is over. One that keeps its end waits for something else.
    protected abstract void BeginAnew(T data);

    protected override void HandleNewData(ref T data) => KeepUp(data);

    protected override void OnReset() => KeepUp(Data);

    /// A game on a desktop stays open over night, and clocks are set meanwhile.
    void OnTick(float seconds)
    {
        if (KeepUp(Data)) Apply(Data);
    }

    /// True when there was something to change.
    bool KeepUp(T data)
    {
        var end = GetEnd(data);
        if (end > LatestEnd) SetEnd(data, LatestEnd);
        else if (end <= SystemTime.Now) BeginAnew(data);
        return GetEnd(data) != end;
    }
}
