namespace KestovarWords.SoundSmith;

/// A filter of 12 dB an octave that stays calm while its frequency moves.
struct Filter
{
    double _k, _a1, _a2, _a3, _first, _second;

    public Filter(double frequency, double q = 0.7071) => Tune(frequency, q);

    public void Tune(double frequency, double q)
    {
        var g = Math.Tan(Math.PI * frequency / Sound.Rate);
        _k = 1 / q;
        _a1 = 1 / (1 + g * (g + _k));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    public double Low(double input) => Step(input).Low;

    /// What lies around the frequency, which itself passes unchanged.
    public double Band(double input) => _k * Step(input).Band;

    public double High(double input)
    {
        var (band, low) = Step(input);
        return input - _k * band - low;
    }

    (double Band, double Low) Step(double input)
    {
        var rest = input - _second;
        var band = _a1 * _first + _a2 * rest;
        var low = _second + _a2 * _first + _a3 * rest;
        _first = 2 * band - _first;
        _second = 2 * low - _second;
        return (band, low);
    }
}

/// Noise that is the same in every build.
struct Noise(int seed)
{
    uint _state = (uint)seed * 2654435761 + 1;

    public double Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return _state / 2147483648.0 - 1;
    }
}
