/*
 * Yields one looping clip per track of a JSON score; the file is read only once enumeration
 * starts, and again on each new enumeration.
 */
using System.Text.Json;

namespace KestovarWords.SoundSmith;

/// The game's music: a few tracks of equal length that sound together.
static class Theme
{
    sealed record Score(double BeatsPerMinute, double Seconds, Track[] Tracks);

    /// <summary>
    /// A row of Notes holds, in order, two times in beats, the pitch as text and a number; a
    /// shorter row throws.
    /// </summary>
    sealed record Track(string Name, string Instrument, double Loudness, double Pan, double Room, JsonElement[][] Notes);

    public static IEnumerable<Clip> Read(string path, Band band)
    {
        var score = JsonSerializer.Deserialize<Score>(File.ReadAllText(path), JsonSerializerOptions.Web)!;
        // Seconds per beat: 120 beats per minute give 0.5, so 3 beats become 1.5 seconds.
        var beat = 60 / score.BeatsPerMinute;
        foreach (var track in score.Tracks)
        {
            // The number counts from 0 again in each track.
            var notes = track.Notes.Select((note, number) => (band[track.Instrument], Read(note, number)));
            yield return new Clip("music", track.Name, score.Seconds, Loops: true, track.Room, track.Loudness, Loudness.Whole, [.. notes]);

            Note Read(JsonElement[] note, int number)
            {
                var pitch = Pitch.Parse(note[2].GetString()!);
                return new Note(note[0].GetDouble() * beat, note[1].GetDouble() * beat, pitch, pitch, note[3].GetDouble(), track.Pan, number);
            }
        }
    }
}
