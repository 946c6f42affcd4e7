using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Desktop;

/// The folder in which a game is kept. One program at a time may use it: two would overwrite each other's finished levels.
static class DataFolder
{
    const int UsedOnUnix = 11, UsedOnMac = 35, UsedOnWindows = unchecked((int)0x80070020);

    /// With less, an evening can't be kept, and the game's own server can let nobody in.
    const long RoomNeeded = 1 << 20;

    /// The system lets go of it however the program ends.
    static FileStream? _lock;

    public static string Default(string name) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), name);

    /// Whether a game is open with this folder.
    public static bool IsInUse(string folder)
    {
        try
        {
            using var test = new FileStream(Path.Combine(folder, "in-use"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            return false;
        }
        catch (FileNotFoundException)
        {
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    /// Gives back what keeps the folder from being used, if anything does.
    public static InfoModalData? Open(string folder)
    {
        try
        {
            // What the player has chosen outlives what the player has done.
            var player = Path.Combine(folder, "player");
            AtomicFile.CreateFolder(player);
            _lock ??= new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            var test = Path.Combine(player, "can-write");
            using (new FileStream(test, FileMode.Create, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose)) { }
            if (!HasRoom(test)) return new InfoModalData(TextSet.CantSave, TextSet.DiskFullDescription) { Icon = "warning" };
            AtomicFile.CloseToOthers(player);
            Application.PersistentDataPath = player;
            Preferences.Open(Path.Combine(folder, "preferences.json"));
            return null;
        }
        catch (IOException error) when (error.HResult is UsedOnUnix or UsedOnMac or UsedOnWindows)
        {
            return new InfoModalData(TextSet.AlreadyOpen, TextSet.AlreadyOpenDescription);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new InfoModalData(TextSet.CantSave, string.Format(TextSet.CantSaveDescription, folder)) { Icon = "warning" };
        }
    }

    static bool HasRoom(string test)
    {
        try
        {
            using var room = new FileStream(test, new FileStreamOptions
            {
                Mode = FileMode.Create, Access = FileAccess.Write, Options = FileOptions.DeleteOnClose, PreallocationSize = RoomNeeded,
            });
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
