/*
 * Exercises encryption, zip packages, the simple pack format and resource sets. The file tests
 * work on real files in a temporary folder, which Write fills and Dispose deletes with all its
 * contents. xUnit creates a new instance for each test, so no test sees the files of another.
 */
using KestovarWords.Shared;

namespace KestovarWords.Tests;

public sealed class SharedModuleTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    string Write(string name, string text)
    {
        var path = Path.Combine(_folder, name);
        // Names may hold subfolders, as "folder/x.bin" does, and WriteAllText fails if the
        // directory does not exist.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    [Fact]
    public void A_text_comes_back_with_the_same_pass_phrase_only()
    {
        var cipher = new RijndaelEncryptor("lamplighter").Encrypt("grüße");
        Assert.Equal("grüße", new RijndaelEncryptor("lamplighter").Decrypt(cipher));
        // Five bytes are shorter than one cipher block of 16, so decryption cannot succeed, and
        // the failure has to surface as an EncryptionException.
        Assert.Throws<EncryptionException>(() => new RijndaelEncryptor("lamp").Decrypt(new byte[5]));
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", Md5Hash.ComputeHash(""));
    }

    [Fact]
    public void A_failed_package_leaves_the_old_one_and_its_contents()
    {
        var (first, second) = (Write("a.txt", "one"), Write("b.json", "two"));
        var package = new FilePackage(Path.Combine(_folder, "all.zip"), [first, second]);
        new FilePackageWriter(package).GeneratePackage(deleteContents: true);
        Assert.False(File.Exists(first));
        // The first run has deleted its sources, so this one fails on missing files. The reads
        // below show that the archive from the first run is still whole.
        Assert.ThrowsAny<Exception>(() => new FilePackageWriter(package).GeneratePackage(deleteContents: true));
        var texts = new FilePackageReader(package.FilePath).GetFilenameFileContentDictionary();
        Assert.Equal(("one", "two"), (texts["a.txt"], texts["b.json"]));
        // Only the archive may remain: the sources are gone, and the failed run must leave no
        // half-written file beside it.
        Assert.Single(Directory.GetFiles(_folder));
    }

    [Fact]
    public void A_packed_folder_reads_back_and_a_damaged_pack_is_refused()
    {
        Write("folder/x.bin", "abc");
        // Listed but gone when it is read, like a file that is deleted meanwhile.
        if (!OperatingSystem.IsWindows()) File.CreateSymbolicLink(Path.Combine(_folder, "folder/gone"), "nowhere");
        var pack = new SimplePack(Path.Combine(_folder, "pack"));
        pack.PackFolderContent(Path.Combine(_folder, "folder"));
        var bytes = pack.Save();
        // The size is the same with the dangling link as on Windows without it, so an entry that
        // cannot be read must add nothing to the pack.
        Assert.Equal(34, bytes.Length);
        var read = new SimplePack(pack.PackedFile);
        read.Open();
        Assert.Equal(("x.bin", "/x.bin", 3), (read.Data[0].Name, read.Data[0].RelativeUri, read.Data[0].RawData.Length));

        // One changed byte near the start is enough: Open reads the file again and must reject it
        // with a range error.
        bytes[3] = 0x7F;
        File.WriteAllBytes(pack.PackedFile, bytes);
        Assert.Throws<ArgumentOutOfRangeException>(read.Open);
    }

    [Fact]
    public void What_is_missing_is_counted()
    {
        var have = new ResourceSet<DayOfWeek> { [DayOfWeek.Monday] = 5 };
        var need = new ResourceSet<DayOfWeek> { [DayOfWeek.Monday] = 8 };
        // Of 8 needed, 5 are there, so 3 are missing. Adding them gives exactly 8, which counts as
        // enough.
        Assert.False(have.IsEnough(need, out var missing));
        Assert.Equal(3, missing![DayOfWeek.Monday]);
        Assert.True((have + missing).IsEnough(need));
        // Half of 5 is 2.5, and the set holds the whole number 2.
        Assert.Equal(2, (have * 0.5f)[DayOfWeek.Monday]);
    }
}
