/*
 * Tests everything that reads SystemTime by freezing that static clock and moving it by hand. The
 * class is its own frame pulse: Pass moves the clock and then raises the tick, so a countdown sees
 * time go by without real waiting. Dispose lets the clock run again, since a frozen one would
 * affect other tests.
 */
namespace KestovarWords.Tests;

public sealed class TimeTests : IDisposable, IFramePulse
{
    public event Action<float>? TickEvent;

    public TimeTests() => SystemTime.Freeze();

    public void Dispose() => SystemTime.Return();

    void Pass(double seconds)
    {
        // The clock has to move before the tick, because listeners read the time when they are
        // called.
        SystemTime.Travel(TimeSpan.FromSeconds(seconds));
        TickEvent?.Invoke((float)seconds);
    }

    [Fact]
    public void A_countdown_reports_each_second_and_ends_once()
    {
        var told = new List<string>();
        using var countdown = new Countdown(this);
        countdown.Updated += left => told.Add($"{left.TotalSeconds}");
        countdown.Stopped += _ => told.Add("stopped");
        Assert.True(countdown.Start(SystemTime.Now.AddSeconds(3.5)));
        for (var i = 0; i < 6; i++) Pass(1);
        // The first report comes from Start itself. The half second at the end is never told as
        // 0.5 but as 1, and the passes after the stop add nothing.
        Assert.Equal(["3.5", "2.5", "1.5", "1", "stopped"], told);
        Assert.False(countdown.Start(SystemTime.Now.AddSeconds(-1)));
    }

    [Fact]
    public void Tries_wait_longer_each_time()
    {
        var tries = 0;
        // The first try is free and the second needs 2 seconds. After that the wait has grown, so
        // 3 seconds are too few until Reset clears it.
        var backoff = new ActionBackoff(() => tries++, 2, 60);
        Assert.True(backoff.Attempt());
        Assert.False(backoff.Attempt());
        SystemTime.Travel(TimeSpan.FromSeconds(2));
        Assert.True(backoff.Attempt());
        SystemTime.Travel(TimeSpan.FromSeconds(3));
        Assert.False(backoff.Attempt());
        backoff.Reset();
        Assert.True(backoff.Attempt());
        // With the device clock set back a year, the last try lies in the future. The next one
        // must still be let through, or the player would wait for a year.
        SystemTime.Travel(TimeSpan.FromDays(-365));
        Assert.True(backoff.Attempt());
        Assert.False(backoff.Attempt());
        Assert.Equal(4, tries);
    }

    [Fact]
    public void The_server_sets_the_clock_right_and_its_times_lead_back_to_the_devices()
    {
        // This test compares with the real DateTime.UtcNow, so the freeze from the constructor has
        // to go first.
        SystemTime.Return();
        SystemTime.SetServerTime(DateTime.UtcNow.AddHours(3).ToLocalTime());
        Assert.True(SystemTime.HasServerTime);
        // Only the flag is cleared; the checks below show that the offset of three hours stays in
        // use.
        SystemTime.RemoveServerTime();
        Assert.False(SystemTime.HasServerTime);
        var (game, device) = (SystemTime.Now, DateTime.UtcNow);
        Assert.Equal(device.AddHours(3), game, TimeSpan.FromSeconds(10));
        Assert.Equal(device, SystemTime.FromServerTime(game), TimeSpan.FromSeconds(10));
        Assert.Equal(SystemTime.FromServerTime(game), SystemTime.ToDeviceTime(game).ToUniversalTime());
        // The offset is static as well, so it is set back to about zero before the flag is
        // cleared, or later tests would run three hours ahead.
        SystemTime.SetServerTime(DateTime.UtcNow);
        SystemTime.RemoveServerTime();
    }

    [Fact]
    public void Stored_times_read_back_as_the_same_instant()
    {
        var time = new DateTime(2021, 3, 4, 5, 6, 7, 89, DateTimeKind.Utc);
        Assert.Equal("2021-03-04T05:06:07.089Z", time.AsSerializableString());
        // DateTime equality compares ticks and ignores the kind, so the local time has to be
        // stored and read back in UTC to match.
        Assert.Equal(time, time.ToLocalTime().AsSerializableString().DateFromString());
        Assert.False("2021-03-04".IsDateParseable());
    }

    /// <summary>
    /// Day 3 is Wednesday, and 23 December 2026 is one. At 10:00 noon is still ahead on the same
    /// day; at noon exactly the result moves on a week.
    /// </summary>
    [Theory]
    [InlineData("2026-12-23T10:00", 3, 12, "2026-12-23T12:00")]
    [InlineData("2026-12-23T12:00", 3, 12, "2026-12-30T12:00")]
    public void The_next_weekday_at_an_hour_lies_in_the_future(string from, int day, int hour, string expected) =>
        Assert.Equal(DateTime.Parse(expected), DateTime.Parse(from).Next((DayOfWeek)day, hour));
}
