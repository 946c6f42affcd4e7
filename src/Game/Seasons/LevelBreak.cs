namespace KestovarWords.Seasons;

/// The break after a level bears one question, such as an offer or a request: players want to go on.
public sealed class LevelBreak(ISeasonsController seasons)
{
    int _askedAtLevel;

    /// True for the first who comes. All others have to wait for the break after another level.
    public bool TryAsk()
    {
        if (_askedAtLevel == seasons.TotalPlayerLevel) return false;
        _askedAtLevel = seasons.TotalPlayerLevel;
        return true;
    }
}
