using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// For builds in which testers choose their servers.
public static class SpareBuildSettings
{
    extension(BuildSettings)
    {
        /// This game always has its production servers.
        public static bool IsAnyEnvironmentActive => true;

        /// Keeps the servers that a tester has chosen, or none when nobody has.
        public static void RemoveInactiveEnvironments() =>
            BuildSettings.Instance.Environments.RemoveAll(static environment => (int)environment.Type != Preferences.GetInt(BuildSettings.ActiveEnvironmentKey));
    }
}
