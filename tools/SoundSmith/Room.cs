/*
 * Adds the echoes of one room to a mixed sound. Add sends it sample by sample through Step, where
 * each side loses its lows, waits and is blurred, then enters the delay lines: even ones for the
 * left, odd ones for the right. The lines feed each other, and their softened ends are what is
 * heard. Their memory lives in a Room made for one call, so samples must go through in order of
 * time.
 */
namespace KestovarWords.SoundSmith;

/// The one room in which everything sounds: eight echoes that feed each other until they blur.
sealed class Room
{
    const double Input = 0.35;
    const double Diffusion = 0.6;
    const double FallSeconds = 1.5;
    const double SoftAbove = 5000;
    const double LowCut = 250;
    const double Late = 0.012;

    static readonly int[] Lines = [1123, 1327, 1511, 1733, 1951, 2203, 2477, 2777];
    static readonly int[] Signs = [1, 1, -1, -1, 1, 1, -1, -1];

    readonly Ring[] _lines = [.. Lines.Select(length => new Ring(length))];
    /// <summary>
    /// A line of 0.15 seconds would lose 6 dB a pass, longer ones more, so all fall by 60 dB in 1.5
    /// seconds.
    /// </summary>
    readonly double[] _falls = [.. Lines.Select(length => Math.Pow(10, -3 * length / (FallSeconds * Sound.Rate)))];
    readonly double[] _soft = new double[Lines.Length];
    readonly double _softness = 1 - Math.Exp(-2 * Math.PI * SoftAbove / Sound.Rate);
    /// <summary>
    /// Not readonly: Filter is a struct that changes itself, and calls on a readonly field would
    /// change a copy.
    /// </summary>
    Filter _leftCut = new(LowCut), _rightCut = new(LowCut);
    readonly Ring _leftWait = new((int)(Late * Sound.Rate)), _rightWait = new((int)(Late * Sound.Rate));
    readonly Ring[] _leftBlur = [new(241), new(379)], _rightBlur = [new(263), new(401)];

    public static void Add(Sound sound, double amount)
    {
        var room = new Room();
        var (left, right) = (new float[sound.Length], new float[sound.Length]);
        // A loop is entered with the echoes of its own end.
        var before = sound.Loops ? Math.Min(sound.Length, (int)(3 * FallSeconds * Sound.Rate)) : 0;
        // Below 0 the end of a loop only fills the lines; its output is dropped.
        for (var i = -before; i < sound.Length; i++)
        {
            var at = i < 0 ? i + sound.Length : i;
            var (l, r) = room.Step(sound.Left[at], sound.Right[at]);
            if (i >= 0) (left[i], right[i]) = ((float)(amount * l), (float)(amount * r));
        }
        for (var i = 0; i < sound.Length; i++)
        {
            sound.Left[i] += left[i];
            sound.Right[i] += right[i];
        }
    }

    (double Left, double Right) Step(double left, double right)
    {
        left = Blur(_leftWait.Next(_leftCut.High(left)), _leftBlur);
        right = Blur(_rightWait.Next(_rightCut.High(right)), _rightBlur);
        var sum = 0.0;
        for (var i = 0; i < _lines.Length; i++)
        {
            _soft[i] += _softness * (_lines[i].Oldest * _falls[i] - _soft[i]);
            sum += _soft[i];
        }
        var (outLeft, outRight) = (0.0, 0.0);
        for (var i = 0; i < _lines.Length; i++)
        {
            var isLeft = i % 2 == 0;
            // A quarter is 2 divided by eight lines, which keeps the energy: a lone 1 becomes 0.75
            // and seven times -0.25. Another count of lines needs another divisor.
            _lines[i].Next(Input * (isLeft ? left : right) + _soft[i] - sum / 4);
            if (isLeft) outLeft += Signs[i] * _soft[i];
            else outRight += Signs[i] * _soft[i];
        }
        return (outLeft, outRight);
    }

    /// <summary>
    /// Smears without colouring: a lone 1 comes out of a ring as -0.6 at once, then 0.64, 0.384 and
    /// so on, one ring length apart.
    /// </summary>
    static double Blur(double input, Ring[] rings)
    {
        foreach (var ring in rings)
        {
            var late = ring.Oldest;
            var fed = input + Diffusion * late;
            ring.Next(fed);
            input = late - Diffusion * fed;
        }
        return input;
    }

    /// Gives back after so many samples what it was given.
    sealed class Ring(int length)
    {
        readonly double[] _samples = new double[length];
        int _at;

        public double Oldest => _samples[_at];

        public double Next(double input)
        {
            var oldest = _samples[_at];
            _samples[_at] = input;
            if (++_at == _samples.Length) _at = 0;
            return oldest;
        }
    }
}
