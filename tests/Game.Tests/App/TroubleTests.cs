/*
 * Checks that a scene which fails shows a message from which Retry leads back to the start scene.
 * The Failing scene throws either while it is built, before it has a root, or later, when its
 * root's controller is started.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

/// Starts that go wrong.
public class TroubleTests : FeatureTest
{
    sealed class Failing(bool whileBuilding) : SceneDefinition
    {
        sealed class Controller : BaseController, ISceneRootController
        {
            public Task StartAsync() => throw new IOException("No.");
            public void HandleSceneEvent(string name, string parameter) { }
        }

        sealed class Root : BaseSceneRoot
        {
            protected override ISceneRootController CreateController() => new Controller();
        }

        protected override void Build(Scene scene)
        {
            if (whileBuilding) throw new IOException("No.");
            new SceneObject("Root").Add<Root>();
        }
    }

    /// <summary>
    /// True breaks Build itself, false lets it finish and breaks StartAsync; the player sees the
    /// same message for both.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_scene_that_fails_says_so_and_lets_the_player_start_again(bool whileBuilding)
    {
        Scenes.Register("Failing", () => new Failing(whileBuilding));
        Scenes.Load("Failing");
        Step(12);
        Assert.Equal(TextSet.SomethingWentWrong, SceneObject.FindFirst<MessagePaper>()!.PaperTitle.Content);
        Press("Retry");
        Step(12);
        Assert.Equal(SceneNames.Bootstrap, Scenes.Active.Name);
    }
}
