/*
 * Fills a summary view with sample figures and starts one of its closing animations, one method
 * per kind of ending. Each method shows the view first, hands it the figures with SetData, and
 * then starts the animation without waiting for it. The endings of a season's level go through the
 * Show overload that also supplies progress for two seasons, while the daily challenge takes the
 * plain one. The level endings copy one shared sample, so a change there reaches each of them that
 * doesn't override the value.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Gallery;

/// The ends of a few levels.
static class Summaries
{
    /// A player who has solved so many levels of a season.
    sealed record Progress(int SeasonNumber, int LevelIndex, int TotalLevelsCompleted) : ISeasonsProgressRepository
    {
        /// <summary>
        /// The empty accessors take a subscriber and drop it, because a sample has no changes to
        /// report.
        /// </summary>
        event Action? IRepository<PlayerSeasonProgressDTO>.Changed { add { } remove { } }

        /// <summary>
        /// Four solved levels give 5, which has to agree with LevelNumber in the sample.
        /// </summary>
        public int CurrentPlayerLevel => TotalLevelsCompleted + 1;
        public bool IsDamaged => false;
        public int MasteryPoints => 1120;
        public PlayerSeasonProgressDTO Record => new() { SeasonNumber = SeasonNumber, LevelIndex = LevelIndex };
        public UpdateBridge<PlayerSeasonProgressDTO> GetUpdateBridge() => throw new NotSupportedException("A sample never changes.");
    }

    static readonly SummaryAnimationsData Level = new()
    {
        LevelNumber = 5, SeasonNumber = 1, MaxStreak = 3, SpeedPassType = PassType.Fast, MoneyData = new(14, 42), MetaData = new(0, 12),
    };

    public static void Regular(SummaryView summary)
    {
        Show(summary, solved: 4);
        summary.SetData(Level);
        summary.PlayRegularAnimationAsync(Ignore, Ignore, null).AvoidUnobserved();
    }

    public static void Marbix(SummaryView summary)
    {
        Show(summary, solved: 4);
        summary.SetData(Level with { MoneyData = new(28, 228), MetaData = new(0, 48) });
        summary.PlayMarbixAnimationAsync(Ignore, Ignore, null).AvoidUnobserved();
    }

    /// The last level of a season, and the season's end.
    public static void FinalKestovar(SummaryView summary)
    {
        // One more than in the other endings, so that the current level becomes 6 like LevelNumber
        // below.
        Show(summary, solved: 5);
        summary.SetData(Level with { LevelNumber = 6, MaxStreak = 6, IncorrectAttempts = 1, MoneyData = new(80, 816), MetaData = new(0, 84) });
        summary.PlayFinalKestovarAnimationAsync(Ignore, Ignore, null).AvoidUnobserved();
    }

    public static void DailyChallenge(SummaryView summary)
    {
        SummaryRewardItemData coins = new(RewardTypeDTO.Currency, default, 100);
        SummaryRewardItemData letters = new(RewardTypeDTO.PowerUp, PowerUpTypeDTO.RevealRandomLetters, 2);
        summary.SetDailyChallengeData();
        Show(summary);
        summary.SetData(new SummaryAnimationsData
        {
            SpeedPassType = PassType.Fast,
            MetaData = new(0, 140),
            StarsData = new(2, 27),
            RewardsData = new([coins, letters]),
            NextRewardsData = new([coins, letters], StarsRequired: 3),
        });
        summary.PlayDailyChallengeAnimationAsync(Ignore, Ignore).AvoidUnobserved();
    }

    static void Show(SummaryView summary, int solved)
    {
        var seasons = ((Container)Scenes.Active.Injector!).Resolve<ISeasonsBalanceRepository>().Seasons;
        // Within season 1 the index and the total are the same number. Season 2 stands at index 0
        // with all levels of season 1 counted as completed.
        summary.SetProgressData(
            new SeasonProgress(seasons[1], new Progress(1, solved, solved)), new SeasonProgress(seasons[2], new Progress(2, 0, seasons[1].Levels.Count)));
        Show(summary);
    }

    static void Show(SummaryView summary)
    {
        // Each call adds another handler, so a view should pass through here once.
        summary.SkipButtonClickEvent += summary.SkipAnimation;
        summary.Show(null);
    }

    static void Ignore(float seconds) { }
}
