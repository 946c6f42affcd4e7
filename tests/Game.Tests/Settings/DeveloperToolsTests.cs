/*
 * Checks the tools that a developer opens with the tool key: the console with shift, the debug
 * panel without. One test runs a console directly, without its window; the others go through the
 * keyboard and look at the season controller for the effect. The tools controller is created for
 * each test and disposed before the base takes the services down.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

public class DeveloperToolsTests : FeatureTest
{
    readonly IGameCheatsController _tools;

    public DeveloperToolsTests() => _tools = Services.Resolve<ICreateControllerCommand>().Execute<IGameCheatsController>();

    protected override void BindStandIns(Container scene) => LeaveOut<IRemoteConfigController>(scene);

    /// <summary>
    /// Command names match in any case, as setplayerlevel shows. A closing text parameter takes the
    /// rest of the line, so the exception says "two words". A power-up must be given by name: 7 is
    /// refused, like a word for a number or an argument left out.
    /// </summary>
    [Theory]
    [InlineData("setplayerlevel 12", "Done")]
    [InlineData("ItemGrantPowerUp RevealSpecificLetter 3", "Done")]
    [InlineData("InboxAddGrant Currency Coins 50 0 Hello a small gift", "Done")]
    [InlineData("ItemGrantPowerUp 7 3", "Write it like this: ItemGrantPowerUp <powerUp> <quantity>")]
    [InlineData("AddLevels two", "Write it like this: AddLevels <levels>")]
    [InlineData("AddLevels", "Write it like this: AddLevels <levels>")]
    [InlineData("DebugForceException two words", "two words")]
    [InlineData("ObjectsWithName Sound", "Sound")]
    [InlineData("Fly", "There is no command Fly.")]
    [InlineData("", "")]
    public void The_console_runs_what_is_typed_or_says_how_to_write_it(string typed, string answer)
    {
        var console = new DeveloperConsole();
        console.Register(Services.Resolve<ConsoleCommandsContainer>());
        console.Register(Services.Resolve<InboxConsoleCommands>());
        console.Register(typeof(CommonConsoleCommands));
        // Just the beginning is compared, so an answer may go on after the expected text.
        Assert.StartsWith(answer, console.Run(typed));
    }

    [Fact]
    public void The_console_keeps_what_is_typed_from_the_level()
    {
        // Collects each letter that gets past the console. The list has to stay empty, for the B
        // after the click at (0, -1000) as well.
        Keyboard.LetterMoved += (letter, down) => Events.Add($"{letter} {down}");
        Hit(withShift: true);
        Keyboard.ReportLetter('A', released: false);
        Keyboard.ReportText("AddLevels 11");
        Click(0, -1000);
        Keyboard.ReportLetter('B', released: false);
        Keyboard.ReportKey(Key.Enter, released: false);
        Step(1);
        Assert.Empty(Events);
        // A new player is at level 1, and the typed command adds 11.
        Assert.Equal(12, Services.Resolve<ISeasonsController>().TotalPlayerLevel);
        Keyboard.ReportKey(Key.Escape, released: true);
        Step(2);
        Assert.Null(SceneObject.FindFirst<ConsoleWindow>());
        Assert.Null(Keyboard.Focus);
    }

    [Fact]
    public void The_debug_panel_changes_the_player_by_numbers_alone()
    {
        // Stored before the panel opens, so the panel has to show the keyboard choice without a
        // press on its switch.
        using (var bridge = Services.Resolve<IPlayerGameSettingsSharedRepository>().GetUpdateBridge()) bridge.Data.GameInputType = GameInputType.KeyboardInput;
        Hit(withShift: false);
        Step(20);
        Assert.True(SceneObject.FindFirst<DebugPopupView>() is { InputToggle.Mark.Active: true });
        var lines = SceneObject.FindAll<DebugLineView>().ToArray();
        var level = Array.Find(lines, line => line.Description.Content == "Set Level")!;
        var seasons = Services.Resolve<ISeasonsController>();
        // The tries share one player, so the one that works comes last. Empty text and "12a" leave
        // level 1; blanks around a number do no harm.
        foreach (var (typed, expected) in (ReadOnlySpan<(string, int)>)[("", 1), ("12a", 1), (" 12 ", 12)])
        {
            level.InputSingle.Value = typed;
            Press(level.Button);
            Assert.Equal(expected, seasons.TotalPlayerLevel);
        }
        // The same key closes the panel that it opened.
        Hit(withShift: false);
        Step(20);
        Assert.Null(SceneObject.FindFirst<DebugPopupView>());
    }

    void Hit(bool withShift)
    {
        // Shift chooses the tool. The step after it lets the loop act on the key before the test
        // goes on.
        Keyboard.ReportKey(Key.Tool, released: false, withShift);
        Step(1);
    }

    public override void Dispose()
    {
        _tools.Dispose();
        base.Dispose();
    }
}
