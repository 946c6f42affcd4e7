namespace KestovarWords.Framework;

/// A title and what there is to say. The icon stands in the gable when the title is too long for it.
public sealed record InfoModalData(string Title, string Description)
{
    public string Icon { get; init; } = "info";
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
}

/// The messages that several parts of the game show.
public static class ModalsPresets
{
    public static readonly InfoModalSetup GenericErrorModalSetup = new(
        new InfoModalData("Oops! Something went wrong.", "Please try again later.") { Icon = "warning" });

    public static readonly InfoModalSetup ServerMaintenanceErrorModalSetup = new(
        new InfoModalData("Maintenance in Progress", "Work being done on the server. Please, try again later.") { Icon = "settings" });

    public static readonly InfoModalSetup RegionChangedModalSetup = new(
        "Your location has changed",
        "Due to data storage requirements, your latest progress is not available in your new territory. "
        + "It is saved where you played before. Now you can start from the beginning!");

    public static readonly InfoModalSetup GameResultErrorModalData = new(
        new InfoModalData("Temporary Display Problem", "We can't show your game results at the moment. All progress is saved.") { Icon = "warning" });

    public static readonly InfoModalSetup ConnectionErrorModalSetup = new(
        new InfoModalData("Internet Connection Problem", "Please check you are connected to the internet and try again.") { Icon = "offline" });

    public static readonly InfoModalSetup ConnectionErrorNoSeasonsModalSetup = new(
        new InfoModalData("No Levels to load", "Please make your internet connection active to download new levels") { Icon = "offline" });

    public static readonly InfoModalSetup DataRestoredModalSetup = new("Your saved game is back!", "The game data has been restored.");

    public static readonly ConfirmationViewData SessionKilledModalSetup = new(
        "Session expired", "Your session was terminated from another device", "Quit the game");
}
