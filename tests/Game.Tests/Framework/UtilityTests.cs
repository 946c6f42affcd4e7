/*
 * Covers small helpers of the framework and the developer commands. UtilityTests calls static
 * members directly, with no scene or container, so the build settings, language key and JSON
 * override it changes are shared by the whole process. DeveloperTests rests on LoopTest instead,
 * because the frame counter needs stepped frames and a scene object to write to.
 */
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

public class UtilityTests
{
    [Fact]
    public void The_program_comes_with_a_server_to_play_against()
    {
        var server = BuildSettings.GetActiveEnvironment();
        Assert.True(Uri.IsWellFormedUriString(server?.Url, UriKind.Absolute));
        Assert.Null(BuildSettings.GetActiveEnvironment(EnvironmentType.Stage));
        Assert.Equal("Unknown", BuildSettings.GitRevision);
    }

    [Fact]
    public void A_build_for_testers_keeps_the_servers_that_were_chosen()
    {
        var shipped = BuildSettings.Instance;
        // One environment per enum value gives RemoveInactiveEnvironments something to drop. The
        // shipped settings are kept aside first, because Instance is static and would otherwise
        // stay changed for whatever runs next.
        BuildSettings.Instance = new() { Environments = [.. Enum.GetValues<EnvironmentType>().Select(static type => new BuildSettings.Environment { Type = type })] };
        BuildSettings.SetActiveEnvironment(EnvironmentType.Stage);
        BuildSettings.RemoveInactiveEnvironments();
        Assert.Equal([EnvironmentType.Stage], BuildSettings.Instance.Environments.Select(static environment => environment.Type));
        BuildSettings.ResetActiveEnvironment();
        BuildSettings.Instance = shipped;
    }

    [Fact]
    public void An_unknown_language_gives_way_to_English()
    {
        LocaleManager.SetLangKey("fr");
        // "fr" ends up as "en" in the stored preference too, not just in memory.
        Assert.Equal(("en", "en-US", "en"), (LocaleManager.LangKey, LocaleManager.Locale, Preferences.GetString("lang_key")));
        Assert.Equal("title_en", LocaleManager.AppendLangKey("title"));
    }

    [Fact]
    public void Counters_move_between_large_numbers()
    {
        // With the clamp on, 1.5 stops at the end value 100; without it the line runs on, to 150
        // above and -50 below.
        Assert.Equal([100, 150, -50], [MathHelper.LerpLong(0, 100, 1.5f, true), MathHelper.LerpLong(0, 100, 1.5f, false), MathHelper.LerpLong(0, 100, -0.5f, false)]);
        // A range of no width (10 to 10) gives 0 rather than a division by zero; 1 within 0 to 4
        // gives 0.25.
        Assert.Equal([0f, 0.25f], [MathHelper.InverseLerpLong(10, 10, 50), MathHelper.InverseLerpLong(0, 4, 1)]);
        // A negative exponent gives 1, not a fraction.
        Assert.Equal([1024, 1], [MathHelper.Pow(2, 10), MathHelper.Pow(5, -1)]);
    }

    [Fact]
    public void Floats_without_a_JSON_number_are_written_as_one()
    {
        JsonFloatExporterOverride.Register();
        Assert.Equal("[1.0,1.0,0.5]", GameJson.Write(new[] { float.NaN, float.NegativeInfinity, 0.5f }));
    }

    [Fact]
    public void Reference_data_follows_the_players_test_group_and_drops_what_is_switched_off()
    {
        Dictionary<string, object?> Entry(string name, bool active) => new() { ["name"] = name, ["active"] = active, ["price"] = 1 };
        // The args name the test and its group: "prices, low" matches the entry "prices" = "low"
        // given to ApplyABTests, so the lamp's price goes from 1 to 0.5.
        var alternative = new Dictionary<string, object?> { ["args"] = "prices, low", ["attribute"] = "price", ["value"] = 0.5 };
        var depot = new ReferenceDepot<Dictionary<string, object?>>([new(Entry("lamp", true), [alternative]), new(Entry("oil", false))]);
        depot.ApplyABTests(new Dictionary<string, string> { ["prices"] = "low" });
        var kept = Assert.Single(depot.RemoveInactive()!.All());
        Assert.Equal(0.5, kept["price"]);
        // The switch itself is removed from the entries that stay.
        Assert.False(kept.ContainsKey("active"));
    }
}

public class DeveloperTests : LoopTest
{
    [Fact]
    public void Developers_see_how_many_frames_there_are_however_fast_the_game_runs()
    {
        var text = new SceneObject("Stats").Add<Text>();
        text.Object.Add<ClientStatsDisplay>(display => display.Texts = [text]);
        CommonConsoleCommands.GameFast();
        // Sixty frames of 1/40 s make 1.5 s of real time. The display must say 40.0 although
        // GameFast has changed the time scale.
        Step(60, 1 / 40f);
        Assert.Equal("<color=#ffff00>40.0 FPS</color>", text.Content);
        // The command is a toggle, so a second call brings the scale back to 1.
        CommonConsoleCommands.GameFast();
        Assert.Equal(1, Time.Scale);
        CommonConsoleCommands.ClientStatsDisplayToggle(false);
        Assert.False(text.Object.Active);
        // The search must find the object even though it has just been switched off.
        Assert.Equal([text.Object], CommonConsoleCommands.ObjectsWithName("Stats"));
    }
}
