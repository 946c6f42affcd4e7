namespace KestovarWords.SoundSmith;

/// Stereo samples in the making. In a loop, whatever rings past the end goes on at the start.
sealed class Sound(double seconds, bool loops)
{
    public const int Rate = 48000;

    public float[] Left { get; } = new float[(int)Math.Round(seconds * Rate)];

    public float[] Right { get; } = new float[(int)Math.Round(seconds * Rate)];

    public int Length => Left.Length;

    public bool Loops => loops;

    /// The highest sample in dB below full scale.
    public double Peak => 20 * Math.Log10(Left.Concat(Right).Max(Math.Abs));

    /// Adds one voice, placed between left and right at constant power.
    public void Add(ReadOnlySpan<float> voice, double start, double pan, double gain)
    {
        var angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        var (left, right) = ((float)(gain * Math.Cos(angle)), (float)(gain * Math.Sin(angle)));
        var at = (int)Math.Round(start * Rate);
        foreach (var sample in voice)
        {
            if (at >= Length)
            {
                if (!loops) return;
                at %= Length;
            }
            Left[at] += left * sample;
            Right[at] += right * sample;
            at++;
        }
    }

    public void Amplify(double decibels)
    {
        var gain = (float)Math.Pow(10, decibels / 20);
        for (var i = 0; i < Length; i++)
        {
            Left[i] *= gain;
            Right[i] *= gain;
        }
    }

    public void FadeOut(double seconds)
    {
        var count = (int)(seconds * Rate);
        for (var i = 0; i < count; i++)
        {
            var gain = (float)Curve.Swell((double)i / count);
            Left[Length - 1 - i] *= gain;
            Right[Length - 1 - i] *= gain;
        }
    }
}

static class Curve
{
    /// From 0 to 1 without a corner at either end.
    public static double Swell(double place) => place >= 1 ? 1 : 0.5 - 0.5 * Math.Cos(Math.PI * place);
}
