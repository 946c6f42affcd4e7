namespace KestovarWords.SoundSmith;

/// One sound of the game before it is played: notes for the instruments, and how loud the result shall be by which measure.
sealed record Clip(string Folder, string Name, double Seconds, bool Loops, double Room, double Loudness, Func<Sound, double> Measure, IReadOnlyList<(Instrument Instrument, Note Note)> Notes)
{
    const double LongestFade = 0.3;

    public Sound Play()
    {
        var sound = new Sound(Seconds, Loops);
        foreach (var (instrument, note) in Notes) instrument.Play(note, sound);
        if (Room > 0) SoundSmith.Room.Add(sound, Room);
        if (!Loops) sound.FadeOut(Math.Min(Seconds / 4, LongestFade));
        sound.Amplify(Loudness - Measure(sound));
        return sound;
    }
}

/// Start and length in seconds, pitch in Hz, gliding if its ends differ. Pan goes from -1, left, to 1.
readonly record struct Note(double Start, double Length, double FromPitch, double ToPitch, double Velocity, double Pan, int Number)
{
    public double PitchAt(double seconds) =>
        FromPitch == ToPitch ? FromPitch : FromPitch * Math.Pow(ToPitch / FromPitch, Math.Clamp(seconds / Length, 0, 1));
}

static class Pitch
{
    static readonly string[] Names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    /// The pitch in Hz of a name like F#5.
    public static double Parse(string name)
    {
        var step = Array.IndexOf(Names, name[..^1]);
        if (step < 0) throw new FormatException($"{name} is no pitch.");
        var octave = name[^1] - '0';
        return 440 * Semitones(step - Array.IndexOf(Names, "A") + 12 * (octave - 4));
    }

    /// By how much a pitch is multiplied to rise by so many semitones.
    public static double Semitones(double count) => Math.Pow(2, count / 12);
}
