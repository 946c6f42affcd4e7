/*
 * Runs the game against the test server and goes through its popups as a player would. The
 * constructor brings the game from the first scene to the game scene and grants coins, by which an
 * old account can be told from a new one. Erase fills in and confirms the popup but doesn't wait,
 * so each test looks for the outcome itself. The server's Controls make that call fail or lose its
 * reply.
 */
using KestovarWords.Accounts;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Server;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

/// Players write to the makers, and leave for good.
public class GoodbyeTests : OnlineTest
{
    public GoodbyeTests()
    {
        Scenes.Load(SceneNames.Bootstrap);
        Answer("Start");
        Until(() => Scenes.Active.Name == SceneNames.Game);
        // Whoever comes back as a new player has 123 coins fewer, which the erasing test counts
        // on.
        Game.Resolve<IPlayerInventory>().Grant(123, Data.RewardTypeDTO.Currency, 0, null);
    }

    [Fact]
    public void A_message_reaches_the_server()
    {
        Open<IContactUsPopupController>();
        var form = SceneObject.FindFirst<ContactUsView>()!;
        (form.Email.Value, form.Message.Value) = ("marta@lind.ex", "Hello");
        Answer(TextSet.Send);
        See(TextSet.ContactUsSuccessMsg);
        Assert.Contains("Support/SendRequest", $"{Calls}");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_erased_comes_back_as_somebody_new(bool isFirstAnswerLost)
    {
        // Read before the erasure, because User and Coins speak for the new player afterwards.
        var (id, coins) = (User.Id, Coins);
        Wait(Accounts.UseAsync("Facebook", "Kenji"));
        Wait(Game.Resolve<IExternalLoginController>().ConnectFacebookAsync());
        var signedOut = Game.Resolve<IExternalLoginController>().DisconnectFacebookAsync();
        Until(() => signedOut.IsCompleted);
        // Signing out has removed neither name, so the one that is gone at the end was taken by
        // the erasure.
        Assert.Equal(["Marta", "Kenji"], Wait(Accounts.NamesAtAsync("Facebook")));
        if (isFirstAnswerLost) Server.Controls.Cause(new Trouble { Call = "Gdpr/EraseUser", Times = 1, LosesReply = true });
        Erase();
        if (isFirstAnswerLost)
        {
            See(TextSet.ConnectionProblemDescription);
            Answer("OK");
            // Pressed in the popup that is still open: after a lost reply the player can try again
            // without typing the word a second time.
            Answer(TextSet.EraseData);
        }
        See(TextSet.EraseDataDescriptions);
        Assert.Equal(["Kenji"], Wait(Accounts.NamesAtAsync("Facebook")));
        Answer("OK");
        Answer("Start");
        Until(() => Scenes.Active.Name == SceneNames.Game);
        Assert.NotEqual(id, User.Id);
        Assert.Equal(coins - 123, Coins);
    }

    /// <summary>
    /// Status 503 is told as a connection problem, 500 as a request to try later. In both cases id
    /// and coins stay, and so does the popup.
    /// </summary>
    [Theory]
    [InlineData(503, TextSet.ConnectionProblemDescription)]
    [InlineData(500, TextSet.PleaseTryAgainLater)]
    public void A_server_that_refuses_costs_nobody_anything(int status, string message)
    {
        var (id, coins) = (User.Id, Coins);
        Server.Controls.Cause(new Trouble { Call = "Gdpr/EraseUser", HttpStatus = status });
        Erase();
        See(message);
        Assert.Equal((id, coins), (User.Id, Coins));
        Assert.NotNull(SceneObject.FindFirst<EraseDataPopupView>());
    }

    /// <summary>
    /// Asks the running game at each read, so after an erasure it gives the coins of the new
    /// player.
    /// </summary>
    static long Coins => Game.Resolve<IPlayerInventory>().Coins;

    void Erase()
    {
        Open<IEraseDataPopupController>();
        // The popup wants this word before its button erases anything.
        SceneObject.FindFirst<EraseDataPopupView>()!.ConfirmField.Value = "confirm";
        Answer(TextSet.EraseData);
    }

    void Open<T>()
    {
        Game.Resolve<IPopupsManager>().Open<T>();
        Step(20);
    }
}
