/*
 * Lists what the gallery can show, each stage with its name, what it is built from and what it
 * then does. The factories of Stage make the entries: Of builds a view from a template, Screen
 * wakes a hidden screen of the game, Popup asks the popups manager, Tutorial puts a sample level
 * below its steps, and Effect repeats on a timer. StageScene registers a scene for each stage in
 * All; loading it by name builds the template and calls Play. The overview reads Groups for its
 * titles and buttons. Samples and its neighbours do their work only as a scene is built or played.
 */
using System.Numerics;
using KestovarWords.Accounts;
using KestovarWords.Analytics;
using KestovarWords.App;
using KestovarWords.Challenges;
using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.OlderLevels;
using KestovarWords.Phone;
using KestovarWords.Seasons;
using KestovarWords.Settings;
using KestovarWords.Tutorials;
using KestovarWords.Ui;
using static KestovarWords.Gallery.Stage;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// All that can be seen, a line each, grouped as the game is.
public static class Stages
{
    /// <summary>
    /// Filled once, when the class is first used, which with a stage's name on the command line is
    /// before there is a window. Templates are created then, but what needs a running scene must
    /// stay inside a lambda or a method handed over: Samples.Offers[0] outside one would ask for
    /// the active scene too early. Each name must be unique and differ from the overview's, as
    /// scenes are registered and loaded by it. A null template means the game's own scene, and a
    /// null corner leaves the view unpinned. The order here is the order on the overview.
    /// </summary>
    public static IReadOnlyList<(string Title, IReadOnlyList<Stage> Stages)> Groups { get; } =
    [
        ("Look and controls",
        [
            Of("parts", () => Overview.Sheet(new Vector2(440, 300), Looks.PartNames.Select(Samples.Named))),
            Of("buttons", Samples.Buttons),
            .. Enumerable.Range(1, 5).Select(Season),
            Of("sheen", Samples.ShiningButton),
            Of("toggles", Controls.Toggles),
            Of("slider", Controls.Slider),
            Of("field", Controls.Field),
            Of("drop-down", Controls.DropDown),
            Of("tabs", Controls.Tabs),
            new Stage("highlight", new TemplateOf(Controls.Targets), null, static (_, shown) => Controls.LiftInTurn(shown)),
        ]),
        ("Messages",
        [
            Popup("information", popups => popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.DataRestoredModalSetup.Data)),
            Popup("no-levels", popups => popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.ConnectionErrorNoSeasonsModalSetup.Data)),
            Popup("retry", popups => popups.OpenWithResult<IRetryPopupController, bool, InfoModalData>(ModalsPresets.ConnectionErrorModalSetup.Data)),
            Popup("confirmation", popups => popups.OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(
                new ConfirmationViewData("Leave the level?", "Your letters are kept."))),
            Popup("session", popups => popups.OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(ModalsPresets.SessionKilledModalSetup)),
            Popup("already-playing", popups => popups.OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(ModalsPresets.AlreadyPlayingModalSetup)),
            Popup("update", popups => popups.Open<IForceUpdatePopupController>()),
            Popup("progress-conflict", popups => popups.OpenWithResult<IProgressConflictPopupController, ExternalAccountResolveType, ConflictResolveViewModel>(
                new ConflictResolveViewModel(new ProgressViewModel(52, 1437, 2150), new ProgressViewModel(48, 1284, 21360), CanClose: false))),
            Popup("progress-kept", popups => popups.OpenWithResult<IProgressConflictConfirmationPopupController, bool, ProgressViewModel>(new ProgressViewModel(52, 1437, 2150))),
            Popup("two-popups", popups =>
            {
                // Both requests are made in one go: no result is awaited, so the second doesn't
                // wait for an answer to the first. Unlike in the next stage, neither is marked as
                // an overlay, so this shows how the popups manager deals with two plain requests.
                // Swapping the lines would make the retry question the first of them.
                popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.DataRestoredModalSetup.Data);
                // The type arguments are the controller, the answer and the data. The answer, a
                // bool, is dropped, so a press leads to nothing here beyond what the popup's own
                // code does. While IsTakenByPopup is true, StageRoot ignores Escape; it loads the
                // overview only when that is false.
                popups.OpenWithResult<IRetryPopupController, bool, InfoModalData>(ModalsPresets.ConnectionErrorModalSetup.Data);
            }),
            Popup("popup-above-popup", popups =>
            {
                // The lower of the two popups, so it is requested first and as a plain one. Its
                // texts are given here, while the one above it takes a preset. Popup stages have
                // no template and wake no screen, so the screens of the main scene stay hidden,
                // and StageScene shows season 1 before this runs.
                popups.OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(new ConfirmationViewData("Leave the level?", "Your letters are kept."));
                // AsOverlay is called on what Open returns, so after the request has been made,
                // and it is what sets this stage apart from two-popups. Without it there would be
                // two plain requests in a row here too. The returned value isn't kept, so the call
                // belongs in this statement.
                popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.GenericErrorModalSetup.Data).AsOverlay();
            }),
            Of<ProcessingOverlayView>("processing", new ProcessingOverlayTemplate(), null, overlay => overlay.SetText("Saving")),
        ]),
        ("Crossword",
        [
            Of<Transform>("cells", new TemplateOf(() => Group("Cells")), Middle, Samples.LayCells),
            Of<ClueView>("clue", new ClueTemplate(), Middle, clue => clue.UpdateClue(ClueMoveDirection.None, Samples.Word)),
            Of<InputCircleView>("lantern", new InputCircleTemplate(), Bottom, Samples.Fill),
            Of<KeyboardInputView>("keyboard", new KeyboardTemplate(), Bottom, keyboard => keyboard.Show()),
        ]),
        ("Level",
        [
            Screen<SummaryView>("summary", Summaries.Regular),
            Screen<SummaryView>("summary-jackpot", Summaries.Marbix),
            Screen<SummaryView>("summary-final", Summaries.FinalKestovar),
            Screen<SummaryView>("summary-daily", Summaries.DailyChallenge),
            Screen<FinalKestovarAltView>("wager", SpecialLevels.Lose),
            Screen<FinalKestovarAltView>("wager-intro", SpecialLevels.PlayIntro),
            Screen<MarbixView>("jackpot", SpecialLevels.Strike),
            Screen<MarbixView>("jackpot-intro", SpecialLevels.PlayIntro),
            Popup("wager-popup", SpecialLevels.AskForWager),
            Effect("ribbon", 1.5f, stage => new StreakRibbonTemplate().Instantiate<StreakRibbon>(stage).Show("", Random.Shared.Next(2, 7))),
            Effect("spark", 0.2f, stage => new SparkProjectileTemplate().Instantiate<TweenedProjectile>(stage)
                .Fire(new Vector3(0, -700, 0), new Vector3(200, 500, 0), Looks.Token("Lamplight"), Color.White, 0.5f)),
            Effect("lightning", 0.25f, stage => new LightningTemplate().Instantiate<Lightning>(stage)
                .Fire(new Vector3(0, 900, 0), new Vector3(100, -300, 0), 0.3f)),
            Effect("coins", 1.5f, Samples.FlyCoins),
        ]),
        ("Older levels",
        [
            new Stage("timed-level", null, null, OlderLevels.RunOut),
            new Stage("timed-intro", null, null, OlderLevels.PlayIntro),
            Popup("time-is-up", popups => popups.OpenWithResult<ITimeIsUpPopupController, bool>()),
            new Stage("final-background", null, null, OlderLevels.FadeToFinal),
            new Stage("grid-game", null, null, OlderLevels.PlayGrid),
        ]),
        ("Challenges",
        [
            Screen<DailyChallengeGameInfoView>("daily-challenge", Samples.OpenDay),
            Screen<DailyChallengeGameInfoView>("daily-stars", Samples.PromiseStars),
            Popup("monthly-rewards", popups => popups.Open<IDCPopupController>()),
            Popup("leaderboard", popups => popups.Open<ILeaderboardPopupController, LeaderboardModel>(Boards.World)),
            Screen<MasteryChallengeView>("mastery-personal", week => Boards.Fill(week, tab: 0)),
            Screen<MasteryChallengeView>("mastery-tournament", week => Boards.Fill(week, tab: 1)),
            Screen<MasteryChallengeView>("mastery-prize", Boards.TakePrize),
            Popup("mastery-reward", popups => popups.OpenWithResult<IMasteryNotificationPopupController, bool, NotificationViewData>(new(ViewTemplate.PersonalReward, 0))),
            Popup("mastery-result", popups => popups.OpenWithResult<IMasteryNotificationPopupController, bool, NotificationViewData>(new(ViewTemplate.TopChallengeResult, 2))),
            Popup("mastery-prizes", Boards.ShowPrizes),
        ]),
        ("Phone",
        [
            OnPhone("sign-in", () => AccountChooser.AskAsync(["Marta", "Kenji"])),
            OnPhone("sign-in-new", () => AccountChooser.AskAsync([])),
            OnPhone("poster", () => PosterSheet.ShowAsync(5)),
            Of<Transform>("strip", new TemplateOf(() => Group("Strip")), null, static _ => BannerStrip.Show()),
            OnPhone("payment", () => PaymentSheet.AskAsync(new("starter-pack", "Starter Pack", "5,000 coins and 11 power-ups", "chest", 499), "$4.99")),
        ]),
        ("Home",
        [
            Screen<TopBarView>("top-bar", Samples.Fill),
            Screen<LobbyView>("lobby", lobby => Samples.Fill(lobby)),
            Screen<LobbyView>("lobby-eight", lobby => Samples.Fill(lobby, Samples.LobbySigns)),
            Screen<InGameNotificationsView>("toasts", toasts => toasts.Show(TextSet.OfflineNotificationTitle, TextSet.GoToSeasonalScreen, IconType.ConnectionOffline)),
            Of<ConnectPopupView>("connect", new ConnectPopupTemplate(), Middle, popup => popup.ShowFacebookButton("$300")),
            Popup("rate-us", popups => popups.OpenWithResult<IRateUsPopupController, RateUsPopupResult, ConfirmationViewData>(
                new ConfirmationViewData(TextSet.RateUs, TextSet.RatingModalEnjoyingGameText))),
            Popup("daily-bonus", Samples.OpenGifts),
            Screen<InboxView>("inbox", inbox => Samples.Fill(inbox, Samples.Letters)),
            Screen<InboxView>("inbox-empty", inbox => Samples.Fill(inbox)),
        ]),
        ("Settings",
        [
            Of<SettingsPopupView>("settings", new SettingsPopupTemplate(), Middle, Samples.Fill),
            Popup("contact-us", popups => popups.Open<IContactUsPopupController>()),
            Popup("erase-data", popups => popups.Open<IEraseDataPopupController>()),
            Popup("ad-consent", popups => popups.Open<IAdConsentPopupController>()),
            Popup("quit", popups => popups.Open<IQuitPopupController>()),
        ]),
        ("Tutorials",
        [
            Tutorial<PowerUpsTutorial>("tutorial-power-up"),
            Tutorial<RemoveAdsTutorial>("tutorial-remove-ads"),
            Tutorial<MarbixInitialTutorial>("tutorial-jackpot"),
            Tutorial<FinalKestovarInitialTutorial>("tutorial-final"),
            Tutorial<FirstJourneyGameTutorial>("tutorial-first-level"),
            Tutorial<SwitchTappingTutorial>("tutorial-tapping"),
            Tutorial<IMasteryChallengeGameTutorial>("tutorial-mastery"),
            Tutorial<DailyChallengeInitialTutorial>("tutorial-daily"),
        ]),
        ("Economy",
        [
            Of<CirclePowerUpsView>("power-ups-lantern", new CirclePowerUpsTemplate(), Bottom, bar => bar.SetState(Samples.PowerUps)),
            Of<KeyboardPowerUpsView>("power-ups-keyboard", new KeyboardPowerUpsTemplate(), Bottom, bar => bar.SetState(Samples.PowerUps)),
            Of<CirclePowerUpsView>("power-up-prompt", new CirclePowerUpsTemplate(), Bottom, Samples.OfferHelp),
            Screen<ShopView>("shop", Samples.Fill),
            Screen<ShopView>("shop-badges", Samples.Praise),
            Screen<LTOView>("offers", Samples.Fill),
            Screen<LTOView>("offers-none", Samples.Empty),
            Popup("offer", popups => popups.Open<ILTOPopupController, ActiveOfferData>(Samples.Offers[0])),
            Screen<ShopPurchaseAnimation>("purchase", Samples.Fill),
            Popup("not-enough-coins", popups => popups.OpenWithResult<INotEnoughPowerUpsPopUpController, bool>()),
            Popup("double-reward", popups => popups.OpenWithResult<IRewardedAdsOfferPopupController, bool, RewardAdsOfferData>(new RewardAdsOfferData(2))),
            Popup("get-cash", popups => popups.Open<IGetCashPopUpController>()),
        ]),
        ("On the shelf",
        [
            new Stage("tool-tips", new TemplateOf(Controls.Targets), null, static (_, shown) => Controls.ExplainAll(shown)),
            Of<ScrollList>("list", new TemplateOf(Controls.List), null, Controls.Fill),
            Of("times", Controls.Times),
            Popup("no-close", popups => popups.Open<INoClosePopupController, InfoModalData>(ModalsPresets.ServerMaintenanceErrorModalSetup.Data)),
            Popup("no-results", popups => popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.GameResultErrorModalData.Data)),
            Screen<TopBarView>("coins-come-and-go", Samples.WinAndSpend),
            Popup("offer-notification", popups => popups.OpenWithResult<ILTONotificationPopupController, bool>()),
            Popup("environments", popups => popups.OpenWithResult<IEnvironmentsPopupController, EnvironmentType>()),
            Popup("ab-test", popups => popups.OpenWithResult<IABEnvironmentsPopupController, string?, string>("easy_start")),
            Of("street", Controls.Street),
            Of<GameEndSeasonProgress>("season-bar", new GameEndSeasonProgressTemplate(), Middle, SeasonParts.FillBar),
            Of<SeasonsView>("season-lines", new SeasonsTemplate(), null, SeasonParts.LightLines),
            Of<SeasonHouseMoves>("season-collected", new TemplateOf(SeasonParts.House), null, SeasonParts.MoveHouse),
            Of("parallax", SeasonParts.Valley),
            new Stage("raised-word", null, null, Crosswords.RaiseWords),
            Of<KeyboardInputView>("keyboard-themes", new KeyboardTemplate(), Bottom, Crosswords.DressKeys),
            Of<Transform>("soft-panels", new TemplateOf(Toolkit.SoftPanels), Middle, static _ => { }),
            Of<Transform>("curves", new TemplateOf(Toolkit.Curves), Middle, static _ => { }),
            Of<Transform>("gradients", new TemplateOf(Toolkit.Gradients), Middle, static _ => { }),
            Of<Transform>("old-price", new TemplateOf(Toolkit.OldPrice), Middle, static _ => { }),
            Of<Transform>("grey-and-shine", new TemplateOf(Toolkit.GreyAndShine), Middle, static _ => { }),
            Of<Transform>("colour-effects", new TemplateOf(Toolkit.ColourEffects), Middle, static _ => { }),
            Of<Transform>("sheens-and-lines", new TemplateOf(Toolkit.SheensAndLines), Middle, static _ => { }),
            Of<Transform>("fluid", new TemplateOf(Toolkit.Fluid), Middle, static _ => { }),
            Of<Transform>("reward-rows", new TemplateOf(Toolkit.RewardRows), Middle, static _ => { }),
            Of<Transform>("floating-amounts", new TemplateOf(Toolkit.FloatingAmounts), Middle, static _ => { }),
        ]),
    ];

    /// <summary>
    /// Goes through the groups in their order, afresh at each use, but yields the same Stage
    /// objects, since Groups is built once. The overview is not among them: Register appends it,
    /// and Program compares its name separately. Program uses this to refuse an unknown name and to
    /// print the known ones, Register to make a scene for each. A stage added to a group thus gets
    /// its scene, its button and its name on the command line with no second list to keep.
    /// </summary>
    public static IEnumerable<Stage> All => Groups.SelectMany(static group => group.Stages);
}
