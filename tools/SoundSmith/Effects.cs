/*
 * Turns the rows of a tab-separated table into clips. Read skips the first line and empty ones,
 * and Parse goes through the recipe of a row word by word: an instrument's name holds for the
 * notes after it until another is named, and Strum turns a note word into its notes. Rows are
 * parsed as the caller takes them, so a bad one throws only when it is reached.
 */
using System.Globalization;

namespace KestovarWords.SoundSmith;

/// The table of all effects: a line for each, with its recipe.
static class Effects
{
    const double NoteGap = 0.015;
    const double Sideways = 0.25;

    public static IEnumerable<Clip> Read(string path, Band band)
    {
        foreach (var line in File.ReadLines(path).Skip(1).Where(line => line.Length > 0))
        {
            var cells = line.Split('\t');
            yield return Parse(cells[0], Number(cells[2]), cells[3], Number(cells[4]), band);
        }
    }

    static Clip Parse(string name, double seconds, string recipe, double loudness, Band band)
    {
        // A note's Number is the count before it is added; it seeds the noise, so notes of a clip
        // don't share a tick.
        var notes = new List<(Instrument, Note)>();
        Instrument? instrument = null;
        var (inGroup, room, loops) = (0, 0.0, false);
        var words = new Queue<string>(recipe.Split(' '));
        while (words.TryDequeue(out var word))
        {
            if (word == "room") room = Number(words.Dequeue());
            else if (word == "loop") loops = true;
            else if (band.Has(word)) (instrument, inGroup) = (band[word], 0);
            else if (instrument is null) throw new FormatException($"{name}: {word} is no instrument.");
            else
                foreach (var note in Strum(word, seconds))
                    notes.Add((instrument, note with { Pan = PanOf(inGroup++), Number = notes.Count }));
        }
        return new Clip("effects", name, seconds, loops, room, loudness, Loudness.Loudest, notes);
    }

    /// The first note stands in the middle, later ones left and right in turn.
    static double PanOf(int index) => index == 0 ? 0 : index % 2 == 1 ? -Sideways : Sideways;

    /// One note, or the notes of a chord shortly after each other: pitch@start*velocity/length.
    static IEnumerable<Note> Strum(string word, double seconds)
    {
        var ends = word.IndexOfAny(['@', '*', '/']);
        var pitches = (ends < 0 ? word : word[..ends]).Split(',');
        var start = Part('@') ?? 0;
        for (var i = 0; i < pitches.Length; i++)
        {
            var from = start + i * NoteGap;
            // C5>G5 glides from the first to the last; with a single pitch both ends are the same.
            // A leading digit means Hz.
            var glide = pitches[i].Split('>').Select(pitch => char.IsDigit(pitch[0]) ? Number(pitch) : Pitch.Parse(pitch)).ToArray();
            yield return new Note(from, Part('/') ?? seconds - from, glide[0], glide[^1], Part('*') ?? 0.7, 0, 0);
        }

        double? Part(char mark)
        {
            var at = word.IndexOf(mark);
            if (at < 0) return null;
            var end = word.IndexOfAny(['@', '*', '/'], at + 1);
            return Number(end < 0 ? word[(at + 1)..] : word[(at + 1)..end]);
        }
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
