using KestovarWords.App;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class GameFlowTests : FeatureTest
{
    /// Fails with the first screen and stays on the second.
    sealed class Screens(List<string> log) : BaseController, IGameStatesController
    {
        public Task<GameState> TransitToStateAsync(GameState state)
        {
            log.Add(state.ToString());
            return log.Count == 1 ? throw new FormatException("A test fails here on purpose.") : new TaskCompletionSource<GameState>().Task;
        }

        public void ForceNextState(GameStateResult result) { }
    }

    protected override void BindStandIns(Container scene) => scene.Rebind<IGameStatesController>().ToInstance(new Screens(Events));

    [Fact]
    public void A_screen_that_fails_can_be_tried_again()
    {
        using var flow = Services.Resolve<IGameFlowStateController>();
        flow.PlayAsync().AvoidUnobserved();
        Step(6);
        Assert.Equal(ModalsPresets.GenericErrorModalSetup.Data.Title, SceneObject.FindFirst<MessagePaper>()!.GableTitle.Content);
        Press("Retry");
        Step(6);
        Assert.Equal(["Game", "Game"], Events);
    }
}
