namespace KestovarWords.Engine;

/// Replaces files whole: whoever reads, and whenever the machine stops, finds the old content or the new one. They belong to a player, and open to
/// nobody else.
public static class AtomicFile
{
    const UnixFileMode OwnFile = UnixFileMode.UserRead | UnixFileMode.UserWrite, OwnFolder = OwnFile | UnixFileMode.UserExecute;

    public static void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, OwnFolder);
    }

    /// Takes a folder and all in it from others, who could read what older versions have left there.
    public static void CloseToOthers(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        var all = new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };
        try
        {
            File.SetUnixFileMode(folder, OwnFolder);
            foreach (var entry in new DirectoryInfo(folder).EnumerateFileSystemInfos("*", all)) entry.UnixFileMode = entry is DirectoryInfo ? OwnFolder : OwnFile;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Some disks, such as those of cameras, know no owners.
            Log.Warning($"Others may read the player's files: {error.Message}");
        }
    }

    public static void WriteAllText(string path, string text) => Write(path, stream =>
    {
        using var writer = new StreamWriter(stream, leaveOpen: true);
        writer.Write(text);
    });

    public static void Copy(string from, string to) => Write(to, stream =>
    {
        using var source = File.OpenRead(from);
        source.CopyTo(stream);
    });

    /// Moves away what can't be read, so that something new can take its place and nothing is lost. Tells the log, and gives the new name.
    public static string SetAside(string path, string reason)
    {
        var aside = path + ".damaged";
        for (var i = 2; Path.Exists(aside); i++) aside = $"{path}.damaged{i}";
        Log.Warning($"{reason} {path} is set aside as {Path.GetFileName(aside)} and begins anew.");
        try
        {
            if (Directory.Exists(path)) Directory.Move(path, aside);
            else File.Move(path, aside);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, path);
        }
        return aside;
    }

    public static void Write(string path, Action<Stream> write)
    {
        CreateFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnFile;
        foreach (var place in (ReadOnlySpan<string>)[temporary, path])
            if (Directory.Exists(place)) SetAside(place, "There is a folder in the place of a file.");
        try
        {
            using (var stream = new FileStream(temporary, options))
            {
                write(stream);
                stream.Flush(flushToDisk: true);
            }
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            // On a full disk the unfinished file would take the last room.
            File.Delete(temporary);
            throw;
        }
    }
}
