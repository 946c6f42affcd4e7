using KestovarWords.Accounts;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// The offer to connect an account after a level. What the account services answer is up to the test.
public class SocialConnectTests : FeatureTest
{
    sealed class Accounts : BaseController, IExternalLoginController
    {
        public TaskCompletionSource<ConnectResult> Connection { get; private set; } = new();

        public bool IsFacebookConnected => false;
        public bool GetAccountConnectionState(ExternalAccountType type) => false;
        public Task DisconnectFacebookAsync() => Task.CompletedTask;

        public Task<ConnectResult> ConnectFacebookAsync()
        {
            // A new source for each attempt: a test has to press Connect before it reads
            // Connection, or it would answer the attempt before.
            Connection = new TaskCompletionSource<ConnectResult>();
            return Connection.Task;
        }
    }

    readonly Accounts _accounts = new();
    readonly ConnectionStandIn _connection = new();
    readonly ISocialConnectController _offers;

    public SocialConnectTests()
    {
        // Four completed levels are enough for an unlock level of 5: the tests that add none get
        // the offer too.
        using (var rules = ((IRepository<ExternalLoginDTO>)Services.Resolve<ISocialConnectRepository>()).GetUpdateBridge())
            rules.Data = new() { UnlockLevelNumber = 5, LevelShowPeriod = 3, Logins = [new() { AccountType = ExternalAccountType.Facebook, Reward = new() { Quantity = 2500 } }] };
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = 4;
        _offers = Services.Resolve<ISocialConnectController>();
    }

    protected override void BindStandIns(Container scene)
    {
        scene.Rebind<IExternalLoginController>().ToInstance(_accounts);
        scene.Rebind<IConnectionListener>().ToInstance(_connection);
    }

    [Fact]
    public void The_offer_comes_after_the_first_level_of_an_evening_and_every_third_one_but_only_in_a_free_break()
    {
        // After the fourth level, something else was asked already, and the next break is quiet.
        var comes = Enumerable.Range(1, 9).Where(level =>
        {
            // Where is lazy, so the levels are played only when the assertion below reads the
            // sequence, and reading it again would play nine more. Level 1 brings the offer, 4
            // would be the next but its break is taken, 5 is quiet, 6 catches up, and 9 is three
            // after that.
            using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted++;
            if (level == 4) Services.Resolve<LevelBreak>().TryAsk();
            OfferAsync().AvoidUnobserved();
            Step(20);
            var isAsked = Popup != null;
            if (isAsked) Press("Close");
            Step(20);
            return isAsked;
        });
        Assert.Equal([1, 6, 9], comes);
    }

    [Fact]
    public void Whoever_closes_the_offer_plays_on_and_is_never_asked_again_if_he_likes()
    {
        OfferAsync().AvoidUnobserved();
        Step(20);
        Assert.Equal("$2.5K", Popup!.RewardText.Content);
        Press(Popup!.DontShowToggle);
        Services.Resolve<IPopupsManager>().OnEscapeClickEventHandler();
        Step(20);
        Assert.Equal(["play on"], Events);
        // With the count at 0 the period can't be what holds the offer back, so it has to be the
        // toggle.
        Services.Resolve<ISocialConnectUserRepository>().LevelsCompleted = 0;
        OfferAsync().AvoidUnobserved();
        Assert.Equal(["play on", "play on"], Events);
        Assert.True(_offers.IsLobbyButtonShowCondition);
    }

    [Fact]
    public void Without_a_connection_only_the_lobby_offers_one()
    {
        _connection.IsServerAvailable = false;
        OfferAsync().AvoidUnobserved();
        // No frame passes before this, so the answer has to come at once, without a popup. The
        // refusal doesn't use up the offer either: the next call with a server brings it.
        Assert.Equal(["play on"], Events);
        Assert.True(_offers.IsLobbyButtonShowCondition);
        _connection.IsServerAvailable = true;
        OfferAsync().AvoidUnobserved();
        Step(20);
        Assert.NotNull(Popup);
    }

    /// Also when the first attempt has failed, and when the player has lost patience meanwhile.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_progress_of_the_account_starts_the_game_anew(bool closesMeanwhile)
    {
        OfferAsync().AvoidUnobserved();
        Step(20);
        Press("Connect");
        _accounts.Connection.SetResult(ConnectResult.None);
        Step(20);
        Press("Connect");
        if (closesMeanwhile) Press("Close");
        Step(20);
        // Closing the popup doesn't end the offer while an attempt is under way; otherwise "play
        // on" would stand here and the restart would be missed.
        Assert.Empty(Events);
        _accounts.Connection.SetResult(ConnectResult.SuccessAndRestart);
        Step(20);
        Assert.Equal(["start anew"], Events);
        Assert.Null(Popup);
    }

    static ConnectPopupView? Popup => SceneObject.FindFirst<ConnectPopupView>();

    async Task OfferAsync() => Events.Add(await _offers.TryConnectOfferOnLevelCompleteWithRestartCheckAsync() ? "start anew" : "play on");
}
