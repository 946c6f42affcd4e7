namespace KestovarWords.PhoneServices;

/// The files of a device.
public static class FileSystem
{
    /// Begins the file anew: nothing of a longer one stays behind.
    public static FileStream OpenWrite(string path) => File.Create(path);

    public static FileStream OpenRead(string path) => File.OpenRead(path);

    /// Some devices ask which files their backups shall leave out. This one doesn't.
    public static void SetNoBackupFlag(string path) { }

    public static void SetNoBackupFlag(Stream file) { }
}
