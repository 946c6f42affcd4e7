using KestovarWords.Data.Sqlite;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Data;

public interface IScrubService
{
    /// Erases the player on the server, then here. False when the server hasn't done so: then nothing here is touched either.
    Task<bool> ScrubAsync();

    /// Makes room for the same player in another region: all that stays is who they are there and here.
    void DeleteLocalState();
}

/// Forgets the player.
public sealed class ScrubService(
    IRemovePlayerDataCommand removePlayerDataCommand,
    IApplicationSupport applicationSupport,
    IDataStorage dataStorage,
    IYieldSyncService yieldSyncService) : IScrubService
{
    public async Task<bool> ScrubAsync()
    {
        if (!await removePlayerDataCommand.ExecuteAsync()) return false;
        DeleteAllBut();
        return true;
    }

    public void DeleteLocalState() => DeleteAllBut(UserDataRepository.FileName, RegionDataRepository.FileName);

    void DeleteAllBut(params string[] kept)
    {
        KPlayerPrefs.DeleteAll();
        Database.Delete();
        RecordWriter.Forget();
        var folder = new DirectoryInfo(applicationSupport.PersistentDataPath);
        foreach (var file in folder.GetFiles("*", SearchOption.AllDirectories))
            if (!kept.Any(name => file.Name.StartsWith(name, StringComparison.Ordinal))) Try(file.Delete);
        foreach (var subFolder in folder.GetDirectories())
            if (subFolder.GetFiles("*", SearchOption.AllDirectories).Length == 0) Try(() => subFolder.Delete(recursive: true));
        WebClient.ForgetSession();
        yieldSyncService.DropQueue();
        dataStorage.ReportErased(kept);
    }

    static void Try(Action delete)
    {
        try
        {
            delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A file of the player stays behind: {error.Message}");
        }
    }
}
