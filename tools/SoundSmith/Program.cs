using System.Collections.Concurrent;
using KestovarWords.SoundSmith;

// Plays all recipes of assets/sound into sound files. The build runs it whenever a recipe changes:
//   SoundSmith <folder of the recipes> <folder for the sounds>

var (recipes, output) = (args[0], args[1]);
var band = Band.Read(Path.Combine(recipes, "sound.md"));
Clip[] clips = [.. Theme.Read(Path.Combine(recipes, "theme.json"), band), .. Effects.Read(Path.Combine(recipes, "effects.tsv"), band)];

// One clip after the other to whoever is free: the music takes far longer than the rest.
var faults = Partitioner.Create(clips, loadBalance: true).AsParallel().Select(Render).OfType<string>().ToArray();
foreach (var fault in faults) Console.Error.WriteLine($"{recipes}: error : {fault}");
return faults.Length == 0 ? 0 : 1;

string? Render(Clip clip)
{
    const double highestPeak = -3;

    var sound = clip.Play();
    if (sound.Peak > highestPeak) return $"{clip.Name} peaks at {sound.Peak:0.0} dB, above {highestPeak}.";
    WaveFile.Write(Path.Combine(output, clip.Folder, clip.Name + ".wav"), sound);
    return null;
}
