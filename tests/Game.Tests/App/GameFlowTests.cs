/*
 * Checks how the game flow recovers when screens fail, by replacing the state controller with one
 * that notes the requested state and then throws. These notes and the names of the scenes asked
 * for go into one inherited list, Events, so its order tells the whole path.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class GameFlowTests : FeatureTest
{
    /// Fails with every screen.
    sealed class Screens(List<string> log) : BaseController, IGameStatesController
    {
        public Task<GameState> TransitToStateAsync(GameState state)
        {
            log.Add(state.ToString());
            throw new FormatException("A test fails here on purpose.");
        }

        public void ForceNextState(GameStateResult result) { }
    }

    protected override void BindStandIns(Container scene)
    {
        scene.Rebind<IGameStatesController>().ToInstance(new Screens(Events));
        LeaveOut<ILoadSceneCommand>(scene, name => Events.Add($"{name}"));
    }

    [Fact]
    public void A_screen_that_fails_leads_to_the_lobby_and_a_failing_lobby_to_a_new_start()
    {
        using var flow = Services.Resolve<IGameFlowStateController>();
        flow.PlayAsync().AvoidUnobserved();
        Step(6);
        Assert.Equal(ModalsPresets.GenericErrorModalSetup.Data.Title, SceneObject.FindFirst<MessagePaper>()!.GableTitle.Content);
        Press("OK");
        Step(20);
        Press("Retry");
        Step(20);
        // The failing game screen leads by OK to the lobby, which fails too, and Retry there asks
        // for the start scene.
        Assert.Equal(["Game", "Lobby", SceneNames.Bootstrap], Events);
    }
}
