namespace KestovarWords.Data;

/// What an older form of the game knew about the player on this device.
public sealed class UserData
{
    public bool HideInterstitialAds { get; set; }
    public long LastLeaderboardResultTime { get; set; }
    public double TotalSpend { get; set; }
    public string? UserCreatedAtString { get; set; }
    public int UserMetaRating { get; set; }

    public bool HasValidCreatedAt => UserCreatedAtString.IsDateParseable();

    public DateTime UserCreatedAt => HasValidCreatedAt ? UserCreatedAtString!.DateFromString() : SystemTime.Now;

    public UserData() { }

    public UserData(bool hideInterstitialAds) => HideInterstitialAds = hideInterstitialAds;

    /// Only the first time counts.
    public bool TrySetCreatedAt(DateTime time)
    {
        if (HasValidCreatedAt) return false;
        UserCreatedAtString = time.StringFromDate();
        return true;
    }
}
