namespace KestovarWords.ContentSmith;

/// Random numbers that are the same on every machine and platform version: the content is made from them.
public sealed class Dice(ulong seed)
{
    ulong _state = seed;

    public static Dice For(ulong seed, params ReadOnlySpan<object> purpose) =>
        new(seed ^ BitConverter.ToUInt64(StableId.Of(purpose).ToByteArray()));

    /// SplitMix64.
    public ulong Next()
    {
        var mixed = _state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }

    public int Below(int limit) => (int)Math.BigMul(Next(), (ulong)limit, out _);

    public double Share() => (Next() >> 11) * (1.0 / (1ul << 53));
}
