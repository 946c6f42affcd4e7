using KestovarWords.Data.Sqlite;

namespace KestovarWords.Settings;

/// What developers could do to a player besides.
public static class SpareConsoleCommands
{
    extension(ConsoleCommandsContainer)
    {
        /// Empties the preferences and the database. Guests put aside stay, and so do the numbers and texts that are named.
        /// Gives the key of a login in an older version, if there is one: it opens the player's game to whoever reads it.
        public static string? DeleteAllTypesOfData(IReadOnlyCollection<string>? keptNumbers = null, IReadOnlyCollection<string>? keptTexts = null)
        {
            var guests = CommonConsoleCommands.GetStoredGuestCredentials();
            var numbers = Read(keptNumbers, static key => KPlayerPrefs.GetInt(key));
            var texts = Read(keptTexts, static key => KPlayerPrefs.GetString(key));
            var formerLogin = Read(["auth_token"], static key => KPlayerPrefs.GetString(key)).Values.SingleOrDefault();
            KPlayerPrefs.DeleteAll();
            // Before anything can fail.
            CommonConsoleCommands.ReapplyStoredGuestCredentials(guests);
            foreach (var (key, number) in numbers) KPlayerPrefs.SetInt(key, number);
            foreach (var (key, text) in texts) KPlayerPrefs.SetString(key, text);
            Database.Delete(withBackup: true);
            Database.Load();
            return formerLogin;
        }
    }

    static Dictionary<string, T> Read<T>(IReadOnlyCollection<string>? keys, Func<string, T> read) => (keys ?? []).Where(KPlayerPrefs.HasKey).ToDictionary(key => key, read);
}
