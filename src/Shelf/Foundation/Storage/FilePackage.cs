using System.IO.Compression;
using KestovarWords.Collections;
using KestovarWords.Engine;

namespace KestovarWords.Shared;

/// Several files that travel as one ZIP archive.
public sealed record FilePackage(string FilePath, IEnumerable<string> ContentFilePathList);

public sealed class FilePackageWriter(FilePackage package)
{
    /// An older package stays until the new one is complete, and content files go only then.
    public void GeneratePackage(bool deleteContents)
    {
        try
        {
            var contents = package.ContentFilePathList.ToDictionary(path => Path.GetFileName(path));
            AtomicFile.Write(package.FilePath, stream =>
            {
                using var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true);
                foreach (var (name, path) in contents)
                    if (File.Exists(path)) archive.CreateEntryFromFile(path, name);
                    else throw new FileNotFoundException($"File path {path} doesn't exist!");
            });
            if (deleteContents) contents.Values.ForEach(File.Delete);
        }
        catch (Exception error)
        {
            throw new Exception("An error occured while generating the package. " + error.Message, error);
        }
    }

    public byte[] GetPacketFileBytes() => File.ReadAllBytes(package.FilePath);
}

public sealed class FilePackageReader(string filepath)
{
    /// The texts of the packed files, by name.
    public Dictionary<string, string> GetFilenameFileContentDictionary() => FilePackerUtils.Read(() => File.OpenRead(filepath));
}

public static class FilePackerUtils
{
    public static Dictionary<string, string> GetArchiveFilesDataMap(byte[] archive) => Read(() => new MemoryStream(archive));

    internal static Dictionary<string, string> Read(Func<Stream> open)
    {
        try
        {
            using var stream = open();
            using var archive = new ZipArchive(stream);
            var texts = new Dictionary<string, string>();
            foreach (var entry in archive.Entries)
            {
                using var reader = new StreamReader(entry.Open());
                texts.Add(entry.Name, reader.ReadToEnd());
            }
            return texts;
        }
        catch (Exception error)
        {
            throw new Exception("Unable to open/read the package. " + error.Message, error);
        }
    }
}
