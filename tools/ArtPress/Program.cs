using System.Numerics;
using System.Text.Json;
using SkiaSharp;
using Svg.Skia;

// Turns the drawings of the look into one file that the engine can paint at any size without reading SVG:
// reading it took half a second at every start.
// usage: ArtPress LOOK-FOLDER OUTPUT-FILE
var (look, output) = (args[0], args[1]);
using var measures = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(look, "sprites.json")));
var sprites = measures.RootElement.GetProperty("sprites");

var files = Directory.GetFiles(Path.Combine(look, "sprites"), "*.svg").Select(file => ("", file))
    .Concat(Directory.GetFiles(Path.Combine(look, "icons"), "*.svg").Select(file => ("icon/", file)))
    .Concat(Directory.GetFiles(Path.Combine(look, "backgrounds"), "*.svg").Select(file => ("landscape/", file)))
    .Concat(Directory.GetFiles(Path.Combine(look, "posters"), "*.svg").Select(file => ("poster/", file)))
    .Concat(Directory.GetFiles(Path.Combine(look, "strips"), "*.svg").Select(file => ("strip/", file)))
    .Append(("", Path.Combine(look, "logo.svg")))
    .OrderBy(entry => entry.Item1 + Path.GetFileNameWithoutExtension(entry.Item2), StringComparer.Ordinal)
    .ToArray();

using var writer = new BinaryWriter(File.Create(output));
writer.Write(files.Length);
foreach (var (folder, file) in files)
{
    using var svg = new SKSvg();
    var picture = svg.Load(file) ?? throw new InvalidDataException($"{file} is no drawing.");
    var name = Path.GetFileNameWithoutExtension(file);
    var size = new Vector2(picture.CullRect.Width, picture.CullRect.Height);
    var (slice, pivot, isSoft) = (Vector4.Zero, size / 2, false);
    if (folder == "" && sprites.TryGetProperty(name, out var measure))
    {
        var numbers = Read(measure, "size");
        size = new Vector2(numbers[0], numbers[1]);
        slice = new Vector4(Read(measure, "slice"));
        numbers = Read(measure, "pivot");
        pivot = new Vector2(numbers[0], numbers[1]);
        isSoft = measure.TryGetProperty("soft", out var soft) && soft.GetBoolean();
    }
    // The tables of the look count from the upper left corner, the engine from the lower left one.
    ReadOnlySpan<float> all = [size.X, size.Y, slice.X, slice.W, slice.Z, slice.Y, pivot.X / size.X, 1 - pivot.Y / size.Y];
    writer.Write(folder + name);
    foreach (var number in all) writer.Write(number);
    writer.Write(isSoft);
    using var data = picture.Serialize();
    writer.Write((int)data.Size);
    writer.Write(data.AsSpan());
}

// The desktop shows these itself, and wants pixels.
foreach (var name in (ReadOnlySpan<string>)["icon-0", "icon-1"])
{
    using var icon = new SKSvg();
    icon.Load(Path.Combine(look, "icons", name + ".svg"));
    icon.Save(Path.Combine(Path.GetDirectoryName(output)!, name + ".png"), SKColors.Transparent, SKEncodedImageFormat.Png);
}

static float[] Read(JsonElement measure, string name) => [.. measure.GetProperty(name).EnumerateArray().Select(number => number.GetSingle())];
