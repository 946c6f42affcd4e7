/*
 * Puts the commands of developers on the buttons of a popup. The controller fills the view in its
 * constructor: first the titles and command lines, then the input type, the user's id and the name
 * of the A/B test. After that the view reports back through two events, one for closing and one
 * for a changed input type, while the buttons call the commands container directly. The input type
 * is the one setting that the controller writes itself.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.PhoneServices;

namespace KestovarWords.Settings;

public interface IDebugPopupController : IPopupController;

public interface IDebugPopupView : IView
{
    event Action? OnCloseEvent;
    /// <summary>
    /// Carries the type that was picked with the toggle. The view only reports it; storing it is
    /// left to the listener.
    /// </summary>
    event Action<GameInputType>? SwitchGameType;

    void AddDebugLine(string description, string button, Action run);

    /// One field for a number, with what stands in it while it is empty.
    void AddDebugLine(string description, (string Input, string Button) titles, Action<int> run);

    /// <summary>
    /// The numbers reach the action in the order of the titles, that of Input1 first.
    /// </summary>
    void AddDebugLine(string description, (string Input1, string Input2, string Button) titles, Action<int, int> run);
    void AddTitleLine(string title);
    /// <summary>
    /// No amount of anything is passed here, only the id and the name of the A/B test, which may be
    /// null.
    /// </summary>
    void SetBalanceAndUserId(string userId, string? abName);
    void SetupGameType(GameInputType type);
}

/// The commands that developers need most, on buttons.
public sealed class DebugPopupController : BasePopupController<IDebugPopupView>, IDebugPopupController
{
    readonly IPlayerGameSettingsSharedRepository _gameSettings;

    public override string PopupName => "Debug Popup";

    public DebugPopupController(
        IDebugPopupView view,
        IPlayerGameSettingsSharedRepository gameSettings,
        ConsoleCommandsContainer commands,
        IUserDataRepository userData,
        IRemoteConfigController remoteConfig) : base(view)
    {
        _gameSettings = gameSettings;
        AddLines(view, commands);
        // Comes before the events are listened to, and the view sets its toggle without notice, so
        // opening the popup doesn't write the stored type back.
        view.SetupGameType(gameSettings.GameInputType);
        view.SetBalanceAndUserId(userData.Id, remoteConfig.CurrentAbTestName);
        // Listen takes the way to subscribe together with the way to unsubscribe. Both name the
        // same method, as a lambda written out twice would make two delegates and the removal
        // would miss the first.
        Listen(() => view.OnCloseEvent += Close, () => view.OnCloseEvent -= Close);
        Listen(() => view.SwitchGameType += OnTypeChanged, () => view.SwitchGameType -= OnTypeChanged);
    }

    /// <summary>
    /// Each call adds one line to the view's list, so a command belongs to the title that was added
    /// last before it. A new command goes below its title, not at the end.
    /// </summary>
    static void AddLines(IDebugPopupView view, ConsoleCommandsContainer commands)
    {
        view.AddTitleLine("Level");
        // The view only makes sure that a whole number was typed. Its range is the command's
        // matter: -5 arrives here as -5.
        view.AddDebugLine("Set Level", ("Level", "Set"), commands.SetPlayerLevel);
        // The caption is plain text and the amount stands in the lambda, so both have to be
        // changed together.
        view.AddDebugLine("Add Level", "+1", () => commands.AddLevels(1));
        view.AddDebugLine("Add Levels", "+10", () => commands.AddLevels(10));
        view.AddDebugLine("Add Levels", "+100", () => commands.AddLevels(100));
        view.AddTitleLine("Season");
        // The first field is the season and the second the level: 3 and 7 typed call
        // SetPlayerProgress(3, 7).
        view.AddDebugLine("Set Season", ("Season", "S.Level", "Set"), commands.SetPlayerProgress);
        view.AddDebugLine("Add Season", "+1", () => commands.AddPlayerProgressSeason(1));
        view.AddDebugLine("Add Seasons", "+10", () => commands.AddPlayerProgressSeason(10));
        view.AddDebugLine("Add Season level", "+1", () => commands.AddPlayerProgressLevel(1));
        view.AddTitleLine("PowerUps");
        view.AddDebugLine("Add Random Letter", "+10", () => commands.ItemGrantPowerUp(PowerUpTypeDTO.RevealRandomLetter, 10));
        view.AddDebugLine("Add Special Letter", "+10", () => commands.ItemGrantPowerUp(PowerUpTypeDTO.RevealSpecificLetter, 10));
        view.AddDebugLine("Add Random Letters(!)", "+10", () => commands.ItemGrantPowerUp(PowerUpTypeDTO.RevealRandomLetters, 10));
        // The same three types as above, but with the count read from the field at the tap instead
        // of a fixed 10.
        view.AddDebugLine("Add Random Letter", ("count", "Add"), count => commands.ItemGrantPowerUp(PowerUpTypeDTO.RevealRandomLetter, count));
        view.AddDebugLine("Add Special Letter", ("count", "Add"), count => commands.ItemGrantPowerUp(PowerUpTypeDTO.RevealSpecificLetter, count));
        view.AddDebugLine("Add Random Letters", ("count", "Add"), count => commands.ItemGrantPowerUp(PowerUpTypeDTO.RevealRandomLetters, count));
        view.AddDebugLine("Remove all powerups", "Remove", commands.RemoveAllPowerUps);
        view.AddTitleLine("Mastery Points");
        view.AddDebugLine("Add Mastery Points", ("count", "Add"), commands.AddPlayerMasteryPoints);
        view.AddDebugLine("Add Mastery Points", "+10", () => commands.AddPlayerMasteryPoints(10));
        view.AddDebugLine("Add Mastery Points", "+100", () => commands.AddPlayerMasteryPoints(100));
        view.AddDebugLine("Add Mastery Points", "+500", () => commands.AddPlayerMasteryPoints(500));
        view.AddDebugLine("Set 0 Mastery Points", "Reset", () => commands.SetPlayerMasteryPoints(0));
        view.AddTitleLine("Coins");
        view.AddDebugLine("Add Coins", ("count", "Add"), commands.ItemGrantCoins);
        view.AddDebugLine("Add Coins", "+10000", () => commands.ItemGrantCoins(10_000));
        view.AddDebugLine("Add Coins", "+1000000", () => commands.ItemGrantCoins(1_000_000));
        view.AddDebugLine("Add Coins", "+10000000", () => commands.ItemGrantCoins(10_000_000));
        view.AddDebugLine("Set 0 Coins", "Reset", commands.RemoveCoins);
        view.AddTitleLine("Miscellaneous");
        view.AddDebugLine("Daily Login", "Reset", commands.FreeLoginBonusReset);
        view.AddDebugLine("Rate Game", "Reset", commands.RatingFlowReset);
        view.AddTitleLine("Daily challenge");
        view.AddDebugLine("Day elapsed", "Set", commands.DailyChallengeEndDay);
        view.AddDebugLine("Month cycle elapsed", "Set", commands.DailyChallengeSetCycleElapsed);
        view.AddDebugLine("Add stars", ("count", "Add"), commands.DailyChallengeGrantStars);
        view.AddDebugLine("Set day", ("day", "set"), commands.DailyChallengeSetDay);
    }

    void OnTypeChanged(GameInputType type)
    {
        // The bridge is disposed when the method ends, so the new type has to be in its Data by
        // then.
        using var bridge = _gameSettings.GetUpdateBridge();
        bridge.Data.GameInputType = type;
    }
}
