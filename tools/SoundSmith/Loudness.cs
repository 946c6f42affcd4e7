namespace KestovarWords.SoundSmith;

/// How loud a sound is to the ear, in LUFS as broadcasters measure it (ITU-R BS.1770).
static class Loudness
{
    const int Step = Sound.Rate / 100;
    const int StepsInWindow = 40;
    const double Silence = -70;

    /// The loudest 400 ms.
    public static double Loudest(Sound sound) => Decibels(Windows(sound, every: 1).Max());

    /// The sound as a whole, without its pauses.
    public static double Whole(Sound sound)
    {
        var windows = Windows(sound, every: StepsInWindow / 4).Where(power => Decibels(power) > Silence).ToArray();
        var pauses = Decibels(windows.Average()) - 10;
        return Decibels(windows.Where(power => Decibels(power) > pauses).Average());
    }

    static double Decibels(double power) => -0.691 + 10 * Math.Log10(power);

    /// The power of every window of 400 ms; short sounds are measured with the silence around them.
    static IEnumerable<double> Windows(Sound sound, int every)
    {
        var steps = Steps(sound.Left).Zip(Steps(sound.Right), (left, right) => left + right).ToArray();
        for (var first = 0; first == 0 || first + StepsInWindow <= steps.Length; first += every)
            yield return steps.Skip(first).Take(StepsInWindow).Sum() / (StepsInWindow * Step);
    }

    /// The energy of each hundredth of a second, weighted like the ear does.
    static double[] Steps(float[] samples)
    {
        var head = new Biquad(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        var bass = new Biquad(1, -2, 1, -1.99004745483398, 0.99007225036621);
        var steps = new double[(samples.Length + Step - 1) / Step];
        for (var i = 0; i < samples.Length; i++)
        {
            var heard = bass.Next(head.Next(samples[i]));
            steps[i / Step] += heard * heard;
        }
        return steps;
    }

    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double _first, _second;

        public double Next(double input)
        {
            var output = b0 * input + _first;
            _first = b1 * input - a1 * output + _second;
            _second = b2 * input - a2 * output;
            return output;
        }
    }
}
