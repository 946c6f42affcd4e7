/*
 * Starts the game with different claims about the input type and checks which one wins. A case
 * sets the launch options, the stored settings and a server reply, which goes into the data bucket
 * before the game scene is loaded. A null or None passes the choice on to the next source, and
 * with none left the completed levels decide: 1 gives the keyboard, 2 the circle.
 */
using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Phone;
using KestovarWords.Seasons;
using static KestovarWords.Data.GameInputType;

namespace KestovarWords.Tests;

public class InputChoiceTests : GameTest
{
    /// The rest of what the server knows comes along with its choice.
    [Theory]
    [InlineData(CircleInput, KeyboardInput, KeyboardInput, 0, CircleInput)]
    [InlineData(null, CircleInput, KeyboardInput, 0, CircleInput)]
    [InlineData(null, None, CircleInput, 0, CircleInput)]
    [InlineData(null, null, CircleInput, 0, CircleInput)]
    [InlineData(null, null, None, 1, KeyboardInput)]
    [InlineData(null, None, None, 2, CircleInput)]
    public void The_last_word_on_how_letters_are_entered_has_the_start_then_the_server_then_the_player(
        GameInputType? started, GameInputType? sent, GameInputType stored, int levels, GameInputType expected)
    {
        var application = GameApplication.Start(new LaunchOptions { InputType = started }, new PhoneInstaller());
        using (var progress = application.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = levels;
        var settings = application.Resolve<IPlayerGameSettingsSharedRepository>();
        using (var bridge = settings.GetUpdateBridge()) bridge.Data.GameInputType = stored;
        var reply = new GameSyncDTO();
        var record = new PlayerGameSettingsDTO { GameInputType = sent ?? None };
        // None still sends a record, null sends none at all. Both let the stored choice stand, but
        // only a sent record becomes the settings object itself, as the last assertion checks.
        if (sent is not null) reply.Data[GameDataId.PlayerSettings] = record;

        application.Resolve<IDataBucket>().Put(new GameSceneParameters(reply));
        Scenes.Load(SceneNames.Game);
        Step(4);
        Assert.Equal(expected, settings.GameInputType);
        using var kept = settings.GetUpdateBridge();
        Assert.Equal(sent is not null, ReferenceEquals(record, kept.Data));
    }
}
