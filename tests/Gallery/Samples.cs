/*
 * Supplies the stages with sample data and brings their views into a state worth looking at. The
 * methods that take a view run when a stage is played, so they may use Services, the container of
 * the scene that is active then. The lobby, the inbox, the shop and the offers get their data
 * before Show. Where numbers come from a repository, they are written through an update bridge
 * that is closed before they are read back. Steps that follow later are timers tied to a part of
 * the stage, or tasks that nobody awaits.
 */
using System.Numerics;
using KestovarWords.Challenges;
using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;
using KestovarWords.Settings;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// What a player could have, to fill the stages with.
static class Samples
{
    /// <summary>
    /// Consume does nothing and the quantity is fixed, so the same power-ups can serve several
    /// stages without running down.
    /// </summary>
    sealed record PowerUp(PowerUpTypeDTO Type, long Quantity, PowerUpState State) : IPowerUp
    {
        public long CoinsCost => 120;
        public long UnlockLevel => 12;
        public bool CanUse => true;
        public void Consume() { }
    }

    sealed record Cell(bool Highlighted, bool Solved) : IBaseLetterState
    {
        public bool Visible => true;
        public bool Pulse => false;
    }

    /// <summary>
    /// There is an entry for each value of the enum, so looking up a type finds one. One type is
    /// unlocked with 3 in stock, one is unlocked with none, and all others, even a value added to
    /// the enum later, are revealed with none.
    /// </summary>
    public static IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> PowerUps { get; } =
        Enum.GetValues<PowerUpTypeDTO>().ToDictionary(type => type, IPowerUp (type) => type switch
        {
            PowerUpTypeDTO.RevealRandomLetter => new PowerUp(type, 3, PowerUpState.Unlocked),
            PowerUpTypeDTO.RevealRandomLetters => new PowerUp(type, 0, PowerUpState.Unlocked),
            _ => new PowerUp(type, 0, PowerUpState.Revealed),
        });

    /// What a player sees who is stuck.
    public static void OfferHelp(PowerUpsView bar)
    {
        bar.SetState(PowerUps);
        bar.AnimatePowerupPrompt(PowerUpTypeDTO.RevealRandomLetter, loop: true);
    }

    public static BalanceWordDTO Word { get; } = new()
    {
        Question = new BalanceQuestionDTO
        {
            Category = new BalanceCategoryDTO { Name = "At Sea" },
            Clue = "Heavy iron hook that holds a ship in place",
            Answer = "ANCHOR",
            LeadIn = "WHAT IS",
        },
    };

    /// <summary>
    /// The part must have a LayoutRect, since its size decides the scale.
    /// </summary>
    public static SceneObject Named(string part)
    {
        var shown = Part(part, text: "Aa");
        var size = shown.LayoutRect!.SizeDelta;
        // Shrinks a part that is too large for 400 by 210 but never enlarges one: 800 by 300 gives
        // the smaller of 0.5 and 0.7, so 0.5, while 200 by 100 stays at 1. A side of zero divides
        // to infinity and so sets no limit.
        shown.Transform.LocalScale = new Vector3(MathF.Min(1, MathF.Min(400 / size.X, 210 / size.Y)));
        // In a cell 300 high, as the parts stage has, a part of the full 210 that is moved up by
        // 20 reaches from 25 to 235, which leaves it clear of the label in the last 50.
        return Group(part, shown.Pin(Middle, down: -20), Label(part, 32, "Cream").Sized(440, 50).Pin(Bottom));
    }

    public static SceneObject Buttons()
    {
        string[] looks = ["button-lamp-large", "button-lamp", "button-leaf", "button-theme", "button-coral", "button-quiet", "button-disabled"];
        // The fourth of the seven looks, with i = 3, stands in the middle, and the others lie 220
        // apart, from -660 to 660. Another number of looks needs another middle.
        return Group("Buttons", [.. looks.Select((look, i) => Part(look, text: "Press me").AsButton().Pin(Middle, down: (i - 3) * 220))]);
    }

    public static SceneObject ShiningButton()
    {
        var button = Part("button-theme", text: TextSet.DailyChallengeLabel).AsButton().Pin(Middle);
        // The sheen goes on the child that is the button's face, not on the button itself. It is
        // found by name, so renaming that child breaks this stage.
        button.Transform.Find("button-theme-face")!.Object.Add<ImageSheenDriver>().SetActive(true);
        return Group("Sheen", button);
    }

    public static void LayCells(Transform stage)
    {
        // One plain, one highlighted and one solved cell, laid at -180, 0 and 180.
        Cell[] states = [new(false, false), new(true, false), new(false, true)];
        for (var i = 0; i < states.Length; i++)
        {
            var cell = new LetterTemplate().Instantiate<LetterView>(stage);
            cell.Transform.LocalPosition = new Vector3((i - 1) * 180, 0, 0);
            cell.SetLetter('A');
            cell.UpdateState(states[i]);
        }
    }

    public static void Fill(TopBarView bar)
    {
        bar.SetCoins(12450);
        bar.SetMetaRating(1280);
        bar.ToggleTopBarContentVisible(true);
        bar.ShowBackButton();
        bar.ShowScreenTitle("LEVEL №48");
    }

    /// Coins fly from a purse to their counter, and are spent again.
    public static void WinAndSpend(TopBarView bar)
    {
        const float Pause = 1.5f;
        var inventory = Services.Resolve<IPlayerInventory>();
        // Initialize comes before Fill, so that the sample values are the last to be written.
        bar.Initialize(inventory);
        Fill(bar);
        var purse = Icon("purse", 260).Under(bar.Object).At(720, 1500);
        Win();

        // Win and Spend start each other by turns, which makes an endless loop. Both timers are
        // tied to the purse. The count up isn't awaited, so the pause before Spend runs from its
        // beginning and not from its end.
        void Win()
        {
            // Each round starts from zero, so that the counter has something to climb.
            bar.SetCoins(0);
            bar.SendUp(40, purse.LayoutRect!, () =>
            {
                bar.UpdateCoinsAnimatedAsync(default).AvoidUnobserved();
                Tweens.Wait(Pause, Spend, purse);
            });
        }

        void Spend()
        {
            // Only the display goes down to zero. The inventory is just read here, so the next
            // round finds its coins again.
            bar.AnimateCurrencyDeduction(new Change<long>(inventory.Coins, 0));
            Tweens.Wait(Pause, Win, purse);
        }
    }

    /// <summary>
    /// A lobby button with fixed contents; Press returns null, so it names no state of the game to
    /// go to.
    /// </summary>
    sealed class LobbySign(int place, string icon, string label, int badge, string tag) : LobbyButton
    {
        public override int Place => place;
        public override string Icon => icon;
        public override string Label => label;
        public override int Badge => badge;
        public override string Tag => tag;
        public override GameState? Press() => null;
    }

    /// More than the game has today.
    public static LobbyButton[] LobbySigns { get; } =
        [new LobbySign(0, "trophy", "Leaderboard", 1, "NEW"), new LobbySign(25, "coins", "Collection", 12, "3 left"), new LobbySign(60, "calendar", "Calendar", 0, "2d 4h")];

    /// The buttons of all features, and perhaps others between them.
    public static void Fill(LobbyView lobby, params LobbyButton[] others)
    {
        Services.Resolve<IBackgroundController>().MoveHorizon(Horizon.Lobby);
        // The numbers agree with each other: five seasons of nine levels and 3 more are (6 - 1) *
        // 9 + 3 = 48. The bridge is closed at the end of this statement, before GetSeasonProgress
        // is asked below.
        using (var season = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (season.Data.SeasonNumber, season.Data.LevelIndex, season.Data.TotalLevelsCompleted) = (6, 3, 48);
        lobby.Initialize([.. Services.ResolveAll<LobbyButton>(), .. others]);
        // 49 is the level after the 48 completed ones, so it has to change together with them.
        lobby.SetMetaGameData(Services.Resolve<ISeasonsController>().GetSeasonProgress()!, 49, default);
        lobby.SetDailyChallengeData(new PreviewData(New: true, Unlocked: true, GameComplete: false, Press: static () => null));
        lobby.RefreshButtons();
        lobby.Show(null);
    }

    /// <summary>
    /// Called without letters it passes an empty array, which is how the stage of the empty inbox
    /// is made.
    /// </summary>
    public static void Fill(InboxView inbox, params InboxMessage[] letters)
    {
        var services = (Container)Scenes.Active.Injector!;
        services.Resolve<IBackgroundController>().MoveHorizon(Horizon.Front);
        inbox.SetMessages(letters);
        inbox.Show(null);
    }

    public static InboxMessage[] Letters { get; } =
    [
        Letter(8, "Sunday Grass", "Nobody hurries in our village. Even the wind sits down sometimes. The clockmaker promised to visit us on Monday. We forgot to ask which Monday.",
            new BalanceRewardDTO { Quantity = 75 }),
        Letter(7, "Mostly Pines", "We counted our trees for you: four thousand and one. Then the last one opened its eyes. The owl says good evening.",
            new BalanceRewardDTO { Type = RewardTypeDTO.PowerUp, Item = RewardItemDTO.RevealRandomLetters, Quantity = 1 }),
        Letter(-1, "Sorry for the dark", "On Sunday evening our lamps went out for an hour. Here is help for the road.", new BalanceRewardDTO { Quantity = 75 }, new BalanceRewardDTO()),
        Letter(-1, "A new village", "Season 9 is open. Nine houses are still dark and wait for your words."),
    ];

    /// <summary>
    /// The rewards decide the kind: a letter without any is a message with a link, one with at
    /// least one is a grant without a link. The title is also the Id, so two letters need different
    /// titles.
    /// </summary>
    static InboxMessage Letter(int season, string title, string text, params BalanceRewardDTO[] rewards)
    {
        var isNews = rewards.Length == 0;
        // Up to season 7, and so for -1 too, the letter has the earliest day; season 8 comes seven
        // days later. Season 9 is the last that fits, because 10 would ask for day 14 + 21 = 35
        // and DateTime would throw.
        return new InboxMessage(new InboxMessageSave
        {
            Id = title,
            Type = isNews ? InboxMessageType.AdminMessage : InboxMessageType.AdminGrant,
            TitleText = title,
            BodyText = text,
            Tier = season,
            CreatedAtTicks = new DateTime(2026, 12, 14 + Math.Max(0, season - 7) * 7).Ticks,
            LinkText = isNews ? "See the road" : null,
            LinkUrl = isNews ? "https://kestovar.example" : null,
        }, rewards, null!, null!, null!);
    }

    /// Three gifts are taken; the next one can be.
    public static void OpenGifts(IPopupsManager popups)
    {
        var services = (Container)Scenes.Active.Injector!;
        // Both records are written, and their bridges closed, before the popup is opened on them.
        using (var season = services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) season.Data.TotalLevelsCompleted = 57;
        using (var gifts = services.Resolve<IDailyBonusProgressRepository>().GetUpdateBridge()) gifts.Data.BonusesClaimed = 3;
        popups.Open<IDailyBonusPopupController>();
    }

    public static void Fill(ShopView shop)
    {
        shop.SetPurchases(Services.Resolve<IPurchaseManager>().GetProducts(), isAdsRemoved: false);
        shop.Show(null);
    }

    /// Every badge there is, for a player without ads.
    public static void Praise(ShopView shop)
    {
        BadgeTypeDTO[] badges = [BadgeTypeDTO.Badge3, BadgeTypeDTO.Badge4, BadgeTypeDTO.Badge3, BadgeTypeDTO.Badge4, BadgeTypeDTO.HotDeal, BadgeTypeDTO.Badge1, BadgeTypeDTO.Badge2];
        // Badges go to products by position, and a product after the seventh gets the default
        // value of the enum. The with expression makes a copy, so the products of the manager keep
        // their own badges.
        shop.SetPurchases([.. Services.Resolve<IPurchaseManager>().GetProducts().Select((product, i) => product with { BadgeType = badges.ElementAtOrDefault(i) })], isAdsRemoved: false);
        shop.HideRemoveAdsFromPurchases();
        shop.Show(null);
    }

    public static void Fill(LTOView offers)
    {
        Services.Resolve<IBackgroundController>().MoveHorizon(Horizon.Front);
        offers.ShowOffers(Offers);
        offers.Show(null);
    }

    public static void Empty(LTOView offers)
    {
        Services.Resolve<IBackgroundController>().MoveHorizon(Horizon.Front);
        offers.ShowNoOfferMessage();
        offers.Show(null);
    }

    /// <summary>
    /// Built anew at each read, so the offers have always been changed five hours before that
    /// moment. It needs an active scene, unlike the letters above.
    /// </summary>
    public static ActiveOfferData[] Offers =>
    [
        .. Services.Resolve<ILTOBalanceRepository>().AllOffersDTO!.Select(static offer => new ActiveOfferData(
            new PlayerLimitedTimeOfferDTO { StatusModifyTime = SystemTime.Now.AddHours(-5) }, offer) { LocalizedPriceString = "$2.99" }),
    ];

    /// <summary>
    /// The product must exist under this name, as its rewards are what is animated; nothing follows
    /// the end of the animation.
    /// </summary>
    public static void Fill(ShopPurchaseAnimation celebration) =>
        celebration.AnimateRewards(Services.Resolve<IIapsRepository>().GetIap("starter-pack")!.Rewards, static () => { });

    /// <summary>
    /// Looked up at each use and not kept, since loading another stage makes another scene active.
    /// </summary>
    static Container Services => (Container)Scenes.Active.Injector!;

    /// The scene before the day's crossword, and the points that follow it.
    public static void OpenDay(DailyChallengeGameInfoView panel)
    {
        // Nobody awaits this task: OpenDay returns at the first await that has to wait, and the
        // rest follows on its own.
        PlayAsync().AvoidUnobserved();

        async Task PlayAsync()
        {
            panel.InitStarBarView(GameInputType.CircleInput);
            panel.SetState(new ProgressData(0, 5, 15), [5, 10, 15]);
            await panel.PlayIntroAnimation();
            // The stars appear only after the intro has ended, and the points are added once they
            // are there.
            panel.ToggleStarsBar(true);
            await panel.UpdatePoints(3);
        }
    }

    /// Two stars promise themselves, then all are won.
    public static void PromiseStars(DailyChallengeGameInfoView panel)
    {
        panel.InitStarBarView(GameInputType.CircleInput);
        var bar = panel.CircleStarBar;
        bar.Toggle(true);
        bar.SetPointRequirements([5, 10, 15], currentProgress: 0);
        // 12 points reach the requirements of 5 and 10 but not 15, hence two stars. Three seconds
        // later the change to 15 brings the third.
        bar.SetProgress(new ProgressData(0, 12, 15));
        bar.SetStarsProgress();
        Tweens.Wait(3, () => bar.AnimateChange(new ProgressData(0, 15, 15)).AvoidUnobserved(), bar);
    }

    public static void Fill(InputCircleView lantern)
    {
        lantern.SetThemeMaster(SceneObject.FindFirst<LevelThemeMaster>()!);
        // These are the letters of ANCHOR, the answer of Word, in another order, so that lantern
        // and clue belong together in a level.
        lantern.SetWord("RCHNOA");
    }

    public static void Fill(SettingsPopupView settings)
    {
        settings.SetUserId("8c41f2d7-0000");
        settings.SetMusicToggle(true);
        settings.SetSoundToggle(true);
        settings.SetNotificationsToggle(false);
        settings.SetFacebookToggle(false, "$300");
    }

    /// A level in the middle of the game, with nobody playing it.
    public static void Fill(GameView level)
    {
        var topBar = SceneObject.FindFirst<TopBarView>()!;
        topBar.Initialize(((Container)Scenes.Active.Injector!).Resolve<IPlayerInventory>());
        Fill(topBar);
        // The game type is set before the views of circle input are looked up below, as those
        // lookups don't ask for inactive parts.
        level.SetupGameType(GameInputType.CircleInput);
        Fill(level.GetInChildren<InputCircleView>()!);
        level.GetInChildren<ClueView>()!.UpdateClue(ClueMoveDirection.None, Word);
        var powerUps = level.GetInChildren<CirclePowerUpsView>()!;
        powerUps.SetState(PowerUps);
        powerUps.BindHighlightableObject();
    }

    public static void FlyCoins(Transform stage)
    {
        var counter = Icon("coin", 112).Under(stage.Object);
        counter.Transform.LocalPosition = new Vector3(-460, 900, 0);
        var coins = new FlyingRewardTemplate(SpriteLibrary.Get("coin-flying")).Instantiate<FlyingRewardEffect>(stage);
        // The target is set before the effect is played, so that the coins know where to fly.
        coins.TargetTransform = counter.Transform;
        coins.PlayAsync();
    }
}
