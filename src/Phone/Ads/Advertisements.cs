using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Phone;

/// An advertisement of a shop in the valley. Its texts lie beside its picture.
public sealed record Poster(string Name, string Headline, string Sentence, string Button, string Color);

public sealed record Strip(string Name, string Line, string Color);

static class Advertisements
{
    sealed record PosterSheet(List<Poster> Posters);

    sealed record StripSheet(List<Strip> Strips);

    const string Bakery = "bakery-at-dawn", Clockmaker = "clockmaker";

    static readonly List<Poster> _waiting = [];
    static string _last = "";

    public static List<Strip> Strips { get; } = Read<StripSheet>("strips").Strips;

    /// Every poster has its turn before one comes back.
    public static Poster NextPoster()
    {
        if (_waiting.Count == 0) _waiting.AddRange(Read<PosterSheet>("posters").Posters);
        // Whoever has just been told how early it is wants no clocks.
        var fitting = _waiting.FindAll(static poster => poster.Name != _last && !(poster.Name == Clockmaker && _last == Bakery));
        var next = fitting.Count > 0 ? fitting[Random.Shared.Next(fitting.Count)] : _waiting[0];
        _waiting.Remove(next);
        _last = next.Name;
        return next;
    }

    static T Read<T>(string name) =>
        JsonConvert.DeserializeObject<T>(File.ReadAllText(Path.Combine(Application.AssetsPath, "look", name, name + ".json")))!;
}
