/*
 * Checks when players are asked to rate the game and where their answers lead. The constructor
 * writes fixed limits and puts the player in season 3, so that a plain Ask gets its popup and a
 * test needs to change only the limit it is about. The browser and the connection are replaced;
 * addresses that would have been opened land in Events. Ask keeps the running command in _asking,
 * so tests can press buttons while it waits.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Net;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

public class RateUsTests : FeatureTest
{
    sealed class Application(List<string> opened) : IApplicationSupport
    {
        public bool HasBrowser { get; set; } = true;

        public string ProductName => "";
        /// <summary>
        /// The version that the stored RatingVersion is compared with in the limit cases below.
        /// </summary>
        public string Version => "1.4.1";
        public string PersistentDataPath => "";

        public Task<bool> OpenUrl(string url)
        {
            // Only an address that really opens is noted, so an empty list means that the player
            // never got to the review.
            if (HasBrowser) opened.Add(url);
            return Task.FromResult(HasBrowser);
        }

        public void Quit() { }
    }

    /// <summary>
    /// Set in BindStandIns. Initializers run before the base constructor, so null! can't wipe out
    /// what was set if the binding happens there.
    /// </summary>
    Application _application = null!;
    ConnectionStandIn _connection = null!;
    Task _asking = null!;

    public RateUsTests()
    {
        // The whole record is replaced, so the tests don't depend on the default limits. The cast
        // is needed to reach the update bridge.
        using (var rules = ((IRepository<RatingPromptDTO>)Services.Resolve<IRateUsRepository>()).GetUpdateBridge())
            rules.Data = new() { MinSeasons = 2, CooldownDays = 30, MaxShowsPerVersion = 2, EnabledBigStreak = 1, EnabledMarbix = 1 };
        // With MinSeasons at 2, season 3 is the first that passes: two seasons must be finished,
        // not just reached.
        ReachSeason(3);
    }

    protected override void BindStandIns(Container scene)
    {
        scene.Rebind<IApplicationSupport>().ToInstance(_application = new Application(Events));
        scene.Rebind<IConnectionListener>().ToInstance(_connection = new ConnectionStandIn());
    }

    [Theory]
    [InlineData(true, true, null)]
    [InlineData(false, true, TextSet.InternetConnectionProblem)]
    [InlineData(true, false, TextSet.NoBrowser)]
    public void Two_yeses_lead_to_the_review_once_in_a_version_and_count_only_when_it_opens(bool hasConnection, bool hasBrowser, string? trouble)
    {
        (_connection.IsServerAvailable, _application.HasBrowser) = (hasConnection, hasBrowser);
        Ask();
        Press("Yes");
        Step(20);
        Press("Yes");
        Step(20);
        Assert.Equal(trouble, SceneObject.FindFirst<InformationPopupView>()?.Paper.PaperTitle.Content);
        Assert.Equal(trouble is null, Events.Count == 1);
        // 31 days are past the cooldown of 30, so only the outcome of the first round can stop the
        // second question. An opened review does so for this version, although two shows are
        // allowed; a failed attempt doesn't.
        SystemTime.Travel(TimeSpan.FromDays(31));
        Ask();
        Assert.Equal(trouble is null, SceneObject.FindFirst<RateUsPopupView>() == null);
    }

    [Fact]
    public void Who_says_no_may_write_to_the_makers_and_nothing_goes_on_meanwhile()
    {
        Ask();
        Press("No");
        Step(20);
        Press("Yes");
        Step(20);
        Assert.NotNull(SceneObject.FindFirst<ContactUsView>());
        // The command mustn't finish while the contact form is open, or whatever waits for it
        // would go on underneath.
        Assert.False(_asking.IsCompleted);
        Press("Close");
        Step(20);
        Assert.True(_asking.IsCompleted);
        Assert.Empty(Events);
    }

    /// <summary>
    /// The cooldown ends on day 30, not 29. A last time that lies in the future (-365) doesn't
    /// block. Two shows use up version 1.4.1, but the same count stored for 1.4.0 starts afresh,
    /// and so does an unreadable version. A stored version newer than the running one, 1.5.0, keeps
    /// the question away. SeasonComplete fails because the limits don't enable it.
    /// </summary>
    [Theory]
    [InlineData(3, 0, null, 0, RateUsTrigger.Streak, true)]
    [InlineData(3, 0, "garbage", 5, RateUsTrigger.Marbix, true)]
    [InlineData(2, 0, null, 0, RateUsTrigger.Streak, false)]
    [InlineData(3, 0, null, 0, RateUsTrigger.SeasonComplete, false)]
    [InlineData(3, 29, null, 0, RateUsTrigger.Streak, false)]
    [InlineData(3, 30, "1.4.1", 1, RateUsTrigger.Streak, true)]
    [InlineData(3, -365, "1.4.1", 1, RateUsTrigger.Streak, true)]
    [InlineData(3, 30, "1.4.1", 2, RateUsTrigger.Streak, false)]
    [InlineData(3, 30, "1.4.0", 2, RateUsTrigger.Streak, true)]
    [InlineData(3, 30, "1.5.0", 0, RateUsTrigger.Streak, false)]
    public void The_question_comes_only_when_all_limits_allow_it(int season, int daysAgo, string? version, int timesShown, RateUsTrigger moment, bool comes)
    {
        ReachSeason(season);
        using (var progress = Services.Resolve<IRateUsFlowDataRepository>().GetUpdateBridge())
        {
            (progress.Data.RatingVersion, progress.Data.NumTimesShownRatingThisVersion) = (version!, timesShown);
            // Zero leaves the time unset, which stands for a player who was never asked, not for
            // one asked today.
            if (daysAgo != 0) progress.Data.LastRatingShownTime = SystemTime.Now.AddDays(-daysAgo);
        }
        Ask(moment);
        Assert.Equal(comes, SceneObject.FindFirst<RateUsPopupView>() != null);
    }

    /// Not those who return after weeks.
    [Fact]
    public void A_finished_season_brings_the_question_to_those_who_come_home_from_it()
    {
        using (var rules = ((IRepository<RatingPromptDTO>)Services.Resolve<IRateUsRepository>()).GetUpdateBridge()) rules.Data.EnabledSeasonEnd = 1;
        using var prompt = Services.Resolve<SeasonCompletePrompt>();
        // Coming home without having played, then after a game in the same season, brings nothing.
        // Only the step to season 4 after that game does.
        Assert.False(IsAskedAtHome());
        Services.Resolve<IMessageBus>().Post(new TriviaGameStartedMessage(isBannerAdsAllowed: false));
        Assert.False(IsAskedAtHome());
        ReachSeason(4);
        Assert.True(IsAskedAtHome());

        bool IsAskedAtHome()
        {
            Services.Resolve<IMessageBus>().Post(new LobbyShownMessage());
            // The message comes first, as it is what puts the question among the scheduled tasks.
            // Execute isn't awaited, because an open popup would keep it from finishing.
            Services.Resolve<IScheduledTasksManager>().Execute().AvoidUnobserved();
            Step(20);
            return SceneObject.FindFirst<RateUsPopupView>() != null;
        }
    }

    void Ask(RateUsTrigger moment = RateUsTrigger.Streak)
    {
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted += 2;
        // Awaiting would block here until the player has answered, so the task is kept and the
        // frames are stepped by hand.
        _asking = Services.Resolve<IShowRateUsCommand>().ExecuteAsync(moment, default);
        Step(20);
    }

    void ReachSeason(int number)
    {
        using var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge();
        progress.Data.SeasonNumber = number;
    }

    public override void Dispose()
    {
        SystemTime.Return();
        base.Dispose();
    }
}
