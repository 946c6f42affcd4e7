/*
 * Builds the instruments from the first block between lines of three backticks on a page. Read
 * takes the first word of a line as the name and gives the rest to Make, whose own first word
 * chooses the kind: saw a Reed, noise an Air, anything else a Struck. The indexer throws on an
 * unknown name, so Effects asks Has first.
 */
using System.Globalization;

namespace KestovarWords.SoundSmith;

/// The instruments by name, as the page about the sound lists them: what it says is what is heard.
sealed class Band
{
    readonly Dictionary<string, Instrument> _instruments = [];

    public static Band Read(string path)
    {
        var band = new Band();
        var lines = File.ReadLines(path).SkipWhile(line => !line.StartsWith("```")).Skip(1).TakeWhile(line => !line.StartsWith("```"));
        foreach (var line in lines)
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            band._instruments[words[0]] = Make(words[1..]);
        }
        return band;
    }

    public Instrument this[string name] => _instruments[name];

    public bool Has(string name) => _instruments.ContainsKey(name);

    static Instrument Make(string[] words)
    {
        if (words[0] == "saw")
            return new Reed(Of("spread"), Of("sine"), Of("lowpass"), Of("lowpass", 1), Of("attack"), Of("damp"), Of("sway"), Of("level"));
        if (words[0] == "noise")
            return new Air(Of("noise"), Of("rise"), Of("level"));
        // The leading words that start with a digit are sines: 2:0.5:1.2 has 2 times the pitch,
        // level 0.5 and 1.2 seconds.
        var sines = words.TakeWhile(word => char.IsDigit(word[0])).Select(Numbers).Select(n => new Struck.Sine(n[0], n[1], n[2])).ToArray();
        var tick = new Struck.Burst(Of("tick"), Of("tick", 1), Of("tick", 2) / 1000);
        var bends = words.Contains("bend");
        return new Struck(sines, tick, Of("attack") / 1000, Of("spread"), Of("damp"), bends ? Of("bend") : 0, bends ? Of("bend", 1) / 1000 : 0);

        // With lowpass 800:2, part 0 is 800 and part 1 is 2.
        double Of(string what, int part = 0) => Numbers(words[Array.IndexOf(words, what) + 1])[part];
    }

    static double[] Numbers(string word) => [.. word.Split(':').Select(number => double.Parse(number, CultureInfo.InvariantCulture))];
}
