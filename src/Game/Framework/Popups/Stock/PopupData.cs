namespace KestovarWords.Framework;

/// A title and what there is to say. The icon stands in the gable when the title is too long for it.
public sealed record InfoModalData(string Title, string Description)
{
    public string Icon { get; init; } = "info";

    public string? Picture { get; init; }
}

/// A message, and what happens when it has been read.
public sealed record InfoModalSetup(InfoModalData Data, Action? OnClose = null)
{
    public InfoModalSetup(string title, string description, Action? onClose = null) : this(new InfoModalData(title, description), onClose) { }
}

/// A question with two answers, or a statement with one.
public sealed record ConfirmationViewData(string Title, string Description, string PositiveText, string? NegativeText)
{
    public ConfirmationViewData(string title, string description) : this(title, description, "Yes", "No") { }

    public ConfirmationViewData(string title, string description, string positiveText) : this(title, description, positiveText, null) =>
        UseSingleButton = true;

    public bool UseSingleButton { get; init; }

    public bool DisableCloseButtons { get; init; }

    /// For a statement that the player should remember.
    public string? Picture { get; init; }
}

/// The messages that several parts of the game show.
public static class ModalsPresets
{
    public static readonly InfoModalSetup GenericErrorModalSetup = Message(TextSet.SomethingWentWrong, TextSet.PleaseTryAgainLater, "warning");

    public static readonly InfoModalSetup ServerMaintenanceErrorModalSetup =
        Message(TextSet.MaintenanceInProgress, TextSet.WorkOnServerDescription, "settings");

    public static readonly InfoModalSetup RegionChangedModalSetup = Message(TextSet.RegionChanged, TextSet.RegionChangedMessage, "info");

    public static readonly InfoModalSetup ConnectionErrorModalSetup =
        Message(TextSet.InternetConnectionProblem, TextSet.ConnectionProblemDescription, "offline");

    public static readonly InfoModalSetup ConnectionErrorNoSeasonsModalSetup =
        new(new InfoModalData(TextSet.NoSeasonsProblem, TextSet.NoSeasonsProblemDescription) { Icon = "offline", Picture = "no-levels-picture" });

    public static readonly InfoModalSetup DataRestoredModalSetup = Message(TextSet.SavedGameIsBack, TextSet.GameDataRestored, "info");

    public static readonly ConfirmationViewData SessionKilledModalSetup =
        new(TextSet.SessionExpired, TextSet.SessionTerminatedDescription, TextSet.QuitTheGame) { Picture = "session-picture", DisableCloseButtons = true };

    public static readonly ConfirmationViewData AlreadyPlayingModalSetup =
        new(TextSet.AlreadyPlaying, TextSet.TerminateSessionDescription, TextSet.Proceed) { Picture = "session-picture", DisableCloseButtons = true };

    static InfoModalSetup Message(string title, string description, string icon) => new(new InfoModalData(title, description) { Icon = icon });
}
