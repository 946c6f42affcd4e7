using System.Text;
using KestovarWords.Engine;

namespace KestovarWords.Shared;

/// A folder in one file: the number of entries (4 bytes), the size of each (8), then the entries.
/// An entry is its name and its path, each after its length in bytes (4), and the file's content.
public sealed class SimplePack(string packedFile)
{
    public sealed record Item(string Name, string RelativeUri, byte[] RawData);

    public string PackedFile { get; } = packedFile;

    public List<Item> Data { get; } = [];

    /// Adds all files below the folder, but those with the extension to skip. What is missing or vanishes meanwhile adds nothing.
    public void PackFolderContent(string folder, string? skippedExtension = null)
    {
        if (!Directory.Exists(folder)) return;
        var root = Path.GetFullPath(folder);
        foreach (var path in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories))
        {
            if (Path.GetExtension(path) == skippedExtension) continue;
            try
            {
                Data.Add(new Item(Path.GetFileName(path), path[root.Length..].Replace('\\', '/'), File.ReadAllBytes(path)));
            }
            catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException) { }
        }
    }

    /// An older pack stays until the new one is complete.
    public byte[] Save()
    {
        var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        var entries = Data.ConvertAll(Serialize);
        writer.Write(entries.Count);
        entries.ForEach(entry => writer.Write((long)entry.Length));
        entries.ForEach(writer.Write);
        var bytes = content.ToArray();
        AtomicFile.Write(PackedFile, stream => stream.Write(bytes));
        return bytes;
    }

    public void Open()
    {
        if (!File.Exists(PackedFile)) return;
        using var reader = new BinaryReader(File.OpenRead(PackedFile));
        // Sizes are checked against what is there: a damaged file must not ask for gigabytes.
        var count = Fitting(reader.ReadInt32(), reader, unit: 8);
        var sizes = new long[count];
        for (var i = 0; i < count; i++) sizes[i] = reader.ReadInt64();
        foreach (var size in sizes) Data.Add(Parse(reader.ReadBytes((int)Fitting(size, reader))));
    }

    static byte[] Serialize(Item item)
    {
        var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        foreach (var text in (string[])[item.Name, item.RelativeUri])
        {
            var bytes = Encoding.UTF8.GetBytes(text);
            writer.Write(bytes.Length);
            writer.Write(bytes);
        }
        writer.Write(item.RawData);
        return content.ToArray();
    }

    static Item Parse(byte[] entry)
    {
        using var reader = new BinaryReader(new MemoryStream(entry));
        return new Item(ReadText(), ReadText(), reader.ReadBytes(entry.Length));

        string ReadText() => Encoding.UTF8.GetString(reader.ReadBytes((int)Fitting(reader.ReadInt32(), reader)));
    }

    static long Fitting(long count, BinaryReader reader, int unit = 1)
    {
        var rest = reader.BaseStream.Length - reader.BaseStream.Position;
        return count >= 0 && count <= rest / unit ? count : throw new ArgumentOutOfRangeException(nameof(count), count, "The pack is damaged: a size points past its end.");
    }
}
