using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// The recordings that come with the game. Where they are missing, the game is silent.
public static class SoundLibrary
{
    // The tune and its bass for the menu, harmony and answers for a level.
    static readonly string[] Theme = ["Lamps", "Road", "Hearth", "Steps"];

    public static IReadOnlyList<SoundClip> Effects { get; } = [.. Load("effects").Select(clip => new SoundClip(clip, Loop: clip.Loops))];

    public static LayeredMusicClip Music { get; } = new([.. Load("music").OrderBy(clip => Array.IndexOf(Theme, clip.Name))]);

    static IEnumerable<AudioClip> Load(string kind)
    {
        var folder = Path.Combine(Application.AssetsPath, "sound", kind);
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.wav").Select(AudioClip.Load) : [];
    }
}
