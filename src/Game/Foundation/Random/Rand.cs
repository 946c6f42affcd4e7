namespace KestovarWords;

/// The game's own random sequence: a game that seeds it again repeats its soups.
public static class Rand
{
    static int _currentSeed;

    public static Random Random { get; private set; } = SetSeed(GetRandomSeed());

    public static int CurrentSeed
    {
        get => _currentSeed;
        set => Random = SetSeed(value);
    }

    public static Random SetSeed(int seed) => new(_currentSeed = seed);

    public static int GetRandomSeed() => (int)(DateTime.Now.Ticks & 0xFFFF);
}
