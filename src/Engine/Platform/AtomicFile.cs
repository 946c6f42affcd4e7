namespace KestovarWords.Engine;

/// Replaces files whole: whoever reads, and whenever the machine stops, finds the old content or the new one.
public static class AtomicFile
{
    public static void WriteAllText(string path, string text, bool ownerOnly = false) => Write(path, ownerOnly, stream =>
    {
        using var writer = new StreamWriter(stream, leaveOpen: true);
        writer.Write(text);
    });

    public static void Copy(string from, string to) => Write(to, ownerOnly: false, stream =>
    {
        using var source = File.OpenRead(from);
        source.CopyTo(stream);
    });

    static void Write(string path, bool ownerOnly, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(temporary, options))
        {
            write(stream);
            stream.Flush(flushToDisk: true);
        }
        File.Move(temporary, path, overwrite: true);
    }
}
