/*
 * Checks when the back key asks whether to end the game. Ending is replaced by a "quit" in Events,
 * so the test run goes on, and Question is null while nobody is asked.
 */
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

public class QuitPopupTests : FeatureTest
{
    static QuitPopupView? Question => SceneObject.FindFirst<QuitPopupView>();

    protected override void BindStandIns(Container scene) => LeaveOut<IApplicationSupport>(scene, _ => Events.Add("quit"));

    [Fact]
    public void The_back_key_asks_at_home_before_it_ends_the_game()
    {
        Services.Resolve<ILobbyController>().GetResultAsync(default).AvoidUnobserved();
        Step(20);
        PressBack();
        Assert.NotNull(Question);
        PressBack();
        Assert.Null(Question);
        // The second press closed the question, so a third is needed before Yes can be pressed.
        PressBack();
        Press("Yes");
        Assert.Equal(["quit"], Events);
    }

    [Fact]
    public void The_back_key_that_leaves_a_screen_for_home_does_not_ask_too()
    {
        var lobby = Services.Resolve<ILobbyView>();
        lobby.Hide(null);
        VisitShop().AvoidUnobserved();
        Step(20);
        PressBack();
        Assert.True(lobby.IsHomeShowing);
        Assert.Null(Question);

        // One press ends the shop's result, and the code after the await brings home back. That
        // same press must not reach home as well and raise the question.
        async Task VisitShop()
        {
            using var shop = Services.Resolve<IShopController>();
            await shop.GetResultAsync(default);
            lobby.Show(null);
        }
    }

    void PressBack()
    {
        Keyboard.ReportKey(Key.Escape, released: true);
        Step(20);
    }
}
