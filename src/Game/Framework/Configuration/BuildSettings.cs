using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Framework;

public enum EnvironmentType
{
    Development = 1,
    Production = 2,
    Stage = 3,
    Acceptance = 4,
    PreProd = 5,
}

public enum AttributionEnvironment
{
    Sandbox = 0,
    Production = 1,
}

/// What differs between deployments of the game: its servers and the keys of hosted services. Comes as a resource with the program.
public sealed class BuildSettings
{
    public const string ActiveEnvironmentKey = "environment";
    public const string BuildSettingsAssetName = "BuildSettings";

    /// One set of servers that the game can talk to.
    public sealed record Environment
    {
        public string Name { get; init; } = "";
        public EnvironmentType Type { get; init; }

        /// The game server's address.
        public string Url { get; init; } = "";

        public string TarvoUrl { get; init; } = "";
        public int ApiVersion { get; init; }
        public AttributionEnvironment AttributionEnvironment { get; init; }
        public string AttributionDevKey { get; init; } = "";
        public string AttributionIosAppId { get; init; } = "";
        public bool GetConversionData { get; init; }
        public string AppServicesApiKey { get; init; } = "";
        public string AppServicesMobileSdkAppId { get; init; } = "";

        public bool IsAttributionDebug => AttributionEnvironment == AttributionEnvironment.Sandbox;
    }

    [JsonProperty("AppleId")] string _appleId = "";
    [JsonProperty("GitRevision")] string _gitRevision = "";

    public List<Environment> Environments { get; init; } = [];

    public static BuildSettings Instance { get => field ??= Load(); set; }

    public static string AppleId { get => Instance._appleId; set => Instance._appleId = value; }

    /// The source revision of the build.
    public static string GitRevision { get => TextFormatter.ReplaceIfEmpty(Instance._gitRevision, "Unknown"); set => Instance._gitRevision = value; }

    /// This game always plays against its production servers; testers' choices are stored and change nothing.
    public static EnvironmentType EnvironmentType => EnvironmentType.Production;

    public static Environment? GetActiveEnvironment() => GetActiveEnvironment(EnvironmentType);

    public static Environment? GetActiveEnvironment(EnvironmentType type) => Instance.Environments.Find(environment => environment.Type == type);

    public static void SetActiveEnvironment(EnvironmentType type) => Preferences.SetInt(ActiveEnvironmentKey, (int)type);

    public static void ResetActiveEnvironment() => Preferences.Delete(ActiveEnvironmentKey);

    static BuildSettings Load() => Resources.LoadText(BuildSettingsAssetName) is { } text ? GameJson.Read<BuildSettings>(text)! : new BuildSettings();
}
