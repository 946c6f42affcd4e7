/*
 * Renders notes into samples. Struck, Reed and Air fill a buffer with a voice, shape its loudness
 * and add it to the Sound, once for the left and once for the right with slight differences that
 * make it wide; Struck's tick and Reed's sine go in once, between the two. Notes therefore mix by
 * adding. Phases, filters and noise start anew with each note, and the instruments themselves hold
 * only settings.
 */
namespace KestovarWords.SoundSmith;

abstract class Instrument
{
    /// <summary>
    /// One instance serves clips that Program renders in parallel, so nothing about a note may be
    /// kept in fields.
    /// </summary>
    public abstract void Play(Note note, Sound sound);
}

/// Decaying sines under a short burst of noise: glass, string, wood, knock.
sealed class Struck(IReadOnlyList<Struck.Sine> sines, Struck.Burst tick, double attack, double spread, double damp, double bend, double bendSeconds) : Instrument
{
    /// Decays by 60 dB within its seconds.
    public sealed record Sine(double Times, double Level, double Seconds);

    /// Falls to 37% within its seconds.
    public sealed record Burst(double Frequency, double Level, double Seconds);

    const int Block = 32;
    const double Width = 0.3;
    const double HighestFrequency = 20_000;

    /// After so many times its seconds a sine lies 90 dB lower and is left out.
    const double Heard = 1.5;

    public override void Play(Note note, Sound sound)
    {
        // Low notes ring longer: 392 Hz gives 1, 98 Hz would give 2 and is held at 1.7, and 1568
        // Hz gives 0.5.
        var stretch = Math.Clamp(Math.Sqrt(392 / note.FromPitch), 0.5, 1.7);
        var ringing = sines.Max(sine => sine.Seconds) * stretch * Heard;
        var voice = new float[(int)(Math.Min(note.Length + damp, ringing) * Sound.Rate)];
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Ring adds to the buffer, so the other side must be gone first.
            Array.Clear(voice);
            for (var i = 0; i < sines.Count; i++)
            {
                // The sines after the first follow the velocity, so soft notes sound duller: their
                // factor is 1 at 0.6, but 0.6 at 0.2.
                var level = i == 0 ? 1 : note.Velocity + 0.4;
                Ring(voice, note, sines[i], level, stretch, Pitch.Semitones(side * spread / 100));
            }
            Shape(voice, note.Length);
            sound.Add(voice, note.Start, note.Pan + side * Width, note.Velocity / 2);
        }
        sound.Add(Tick(note), note.Start, note.Pan, note.Velocity * note.Velocity);
    }

    /// Turns a pointer around a circle that shrinks: far cheaper than a sine for each sample.
    void Ring(Span<float> voice, Note note, Sine sine, double level, double stretch, double detune)
    {
        var steady = note.FromPitch == note.ToPitch && bend == 0;
        // A factor of 0.001 is 60 dB, spread evenly over the samples of the stretched seconds.
        var shrink = Math.Pow(10, -3 / (sine.Seconds * stretch * Sound.Rate));
        var (x, y) = (sine.Level * level, 0.0);
        var (turnX, turnY) = (0.0, 0.0);
        var count = Math.Min(voice.Length, (int)(sine.Seconds * stretch * Heard * Sound.Rate));
        for (var i = 0; i < count; i++)
        {
            // Only the turn is renewed, not the pointer, so a moving pitch goes on without a
            // click; a steady one needs this just once.
            if (i == 0 || !steady && i % Block == 0)
            {
                var seconds = (double)i / Sound.Rate;
                var frequency = note.PitchAt(seconds) * sine.Times * detune;
                // A bend of 2 starts 2 semitones off and has 0.74 left after bendSeconds. Without
                // a bend Band passes 0 for both, and the test keeps 0/0 out.
                if (bend != 0) frequency *= Pitch.Semitones(bend * Math.Exp(-seconds / bendSeconds));
                if (frequency > HighestFrequency) return;
                var (sin, cos) = Math.SinCos(2 * Math.PI * frequency / Sound.Rate);
                (turnX, turnY) = (shrink * cos, shrink * sin);
            }
            voice[i] += (float)y;
            (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
        }
    }

    void Shape(Span<float> voice, double length)
    {
        var rise = (int)(attack * Sound.Rate);
        for (var i = 0; i < rise && i < voice.Length; i++) voice[i] *= (float)i / rise;
        for (var i = (int)(length * Sound.Rate); i < voice.Length; i++)
            voice[i] *= (float)(1 - Curve.Swell((i - length * Sound.Rate) / (damp * Sound.Rate)));
    }

    float[] Tick(Note note)
    {
        var voice = new float[(int)(tick.Seconds * 10 * Sound.Rate)];
        var noise = new Noise(note.Number);
        var filter = new Filter(tick.Frequency, q: 1);
        for (var i = 0; i < voice.Length; i++)
            voice[i] = (float)(filter.Band(noise.Next()) * tick.Level * Math.Exp(-i / (tick.Seconds * Sound.Rate)));
        return voice;
    }
}

/// A small organ: two soft saws and a sine that sway with the lanterns.
sealed class Reed(double spread, double sine, double lowpass, double lowpassTimes, double attack, double damp, double sway, double level) : Instrument
{
    const double Width = 0.5;
    const double SwaySeconds = 4;

    public override void Play(Note note, Sound sound)
    {
        var voice = new float[(int)((note.Length + damp) * Sound.Rate)];
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Saw and later Sine overwrite the buffer, so it needs no clearing here.
            Saw(voice, note, Pitch.Semitones(side * spread / 100));
            Shape(voice, note);
            sound.Add(voice, note.Start, note.Pan + side * Width, note.Velocity * level / 2);
        }
        Sine(voice, note);
        Shape(voice, note);
        sound.Add(voice, note.Start, note.Pan, note.Velocity * level);
    }

    void Saw(Span<float> voice, Note note, double detune)
    {
        // The cutoff follows the first pitch and stays there in a glide: 500 with a factor of 2
        // gives 940 Hz for a note of 220.
        var filter = new Filter(lowpass + lowpassTimes * note.FromPitch);
        // At half a turn the saw crosses zero, so the note starts without a jump.
        var phase = 0.5;
        for (var i = 0; i < voice.Length; i++)
        {
            var step = note.PitchAt((double)i / Sound.Rate) * detune / Sound.Rate;
            voice[i] = (float)filter.Low(2 * phase - 1 - Corner(phase, step));
            phase += step;
            if (phase >= 1) phase--;
        }
    }

    /// Rounds the saw's jump over two samples; a bare one would whistle.
    static double Corner(double phase, double step)
    {
        // At phase 0 the saw is -1 and so is this value, which leaves 0; from the other end 1
        // minus 1 leaves 0 too, so both sides of the jump meet.
        if (phase < step)
        {
            var after = phase / step;
            return after + after - after * after - 1;
        }
        if (phase > 1 - step)
        {
            var before = (phase - 1) / step;
            return before * before + before + before + 1;
        }
        return 0;
    }

    void Sine(Span<float> voice, Note note)
    {
        var phase = 0.0;
        for (var i = 0; i < voice.Length; i++)
        {
            voice[i] = (float)(sine * Math.Sin(2 * Math.PI * phase));
            phase += note.PitchAt((double)i / Sound.Rate) / Sound.Rate;
        }
    }

    void Shape(Span<float> voice, Note note)
    {
        for (var i = 0; i < voice.Length; i++)
        {
            var seconds = (double)i / Sound.Rate;
            // Counted from the start of the clip, so notes begun at different times sway together.
            // With a sway of 0.3 the level is 1 at 0 and 4 seconds and 0.7 at 2.
            var swaying = 1 - sway * (0.5 - 0.5 * Math.Cos(2 * Math.PI * (note.Start + seconds) / SwaySeconds));
            var fading = seconds > note.Length ? 1 - Curve.Swell((seconds - note.Length) / damp) : 1;
            voice[i] *= (float)(swaying * fading * Curve.Swell(seconds / attack));
        }
    }
}

/// A breath of wind: noise that swells and sinks, different on each side.
sealed class Air(double q, double rise, double level) : Instrument
{
    const int Block = 32;
    const double Width = 0.6;

    public override void Play(Note note, Sound sound)
    {
        var voice = new float[(int)(note.Length * Sound.Rate)];
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Note 3 takes seeds 6 and 7, note 4 takes 8 and 9, so no side repeats another.
            var noise = new Noise(note.Number * 2 + (side + 1) / 2);
            var (first, second) = (new Filter(), new Filter());
            for (var i = 0; i < voice.Length; i++)
            {
                if (i % Block == 0)
                {
                    var pitch = note.PitchAt((double)i / Sound.Rate);
                    first.Tune(pitch, q);
                    second.Tune(pitch, q);
                }
                var place = (double)i / voice.Length;
                // A rise of 0.3 swells over the first 30% of the note and sinks over the rest.
                var swell = place < rise ? Curve.Swell(place / rise) : 1 - Curve.Swell((place - rise) / (1 - rise));
                voice[i] = (float)(second.Band(first.Band(noise.Next())) * swell);
            }
            sound.Add(voice, note.Start, note.Pan + side * Width, note.Velocity * level);
        }
    }
}
