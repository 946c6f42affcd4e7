/*
 * Fills leaderboards, the mastery challenge and its prize popup with made-up players for the
 * gallery. Names and Rows supply the neighbours, among whom Elin is the player, and World and Fill
 * turn them into the models that the views take. Fill and ShowPrizes get the challenges from the
 * container of the active scene, so that scene must have one.
 */
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Gallery;

/// A player among neighbours.
static class Boards
{
    static readonly string[] Names = ["Jonas", "Amara", "Maximiliane Wetherby", "Ingrid", "Mateo", "Yuki", "Rosa", "Omar", "Elin", "Tomás", "Hanna", "Sven"];

    /// <summary>
    /// Scores fall by 275 with each rank, from 3400 to 375. Elin is ninth with 3400 - 8 * 275 =
    /// 1200, the same number that Fill gives as her personal score. Each access builds new rows.
    /// </summary>
    static LeaderboardRow[] Rows =>
        [.. Names.Select((name, i) => new LeaderboardRow { UserName = name, Rank = i + 1, Score = 3400 - i * 275, IsItMe = name == "Elin" })];

    public static LeaderboardModel World
    {
        get
        {
            LeaderboardPlayerModel[] rows = [.. Rows.Select(row => new LeaderboardPlayerModel(row.Rank, row.UserName, null, row.Score * 7, row.IsItMe))];
            // In the world he isn't among the best.
            var own = new LeaderboardPlayerModel(86, "You", null, 2040, true);
            // Single throws unless exactly one row is the player's, so one entry of Names must
            // match the name compared in Rows.
            return new LeaderboardModel("Ireland", own, [.. rows.Where(row => !row.IsMe)], rows.Single(row => row.IsMe), rows);
        }
    }

    public static void Fill(MasteryChallengeView week, int tab)
    {
        var services = (Container)Scenes.Active.Injector!;
        services.Resolve<IBackgroundController>().MoveHorizon(Horizon.Front);
        // The first three milestones are claimed, the fourth can be claimed, and the rest keep the
        // default state.
        week.SetPersonalTabData(1200, "Elin", [.. services.Resolve<IMCDataMapper>().PersonalChallenges.Select((milestone, i) =>
            new PersonalRewardView.Data(milestone, i < 3 ? PersonalRewardView.RewardState.Claimed : i == 3 ? PersonalRewardView.RewardState.Available : default))]);
        week.SetTournamentData(new GetMasteryChallengeLeaderboardResponseModel { Leaderboard = [.. Rows] }, completed: false);
        week.SetTimer(new TimeSpan(2, 3, 4, 0));
        // Both tabs and the timer have their data before the view is shown, and the tab is
        // selected last.
        week.Show(null);
        week.SelectTab(tab);
    }

    /// Second place, again and again.
    public static void TakePrize(MasteryChallengeView week)
    {
        Fill(week, tab: 1);
        // The rows slide into their places first.
        Tweens.Wait(1.5, Play, week);

        // The animation's end books the next start one second later, which makes the loop.
        void Play() => week.PlayRewardAnimation(2,
            [new BalanceRewardDTO { Quantity = 600 }, new BalanceRewardDTO { Type = RewardTypeDTO.PowerUp, Item = RewardItemDTO.RevealSpecificLetter, Quantity = 2 }],
            () => Tweens.Wait(1, Play, week));
    }

    public static void ShowPrizes(IPopupsManager popups)
    {
        var mastery = ((Container)Scenes.Active.Injector!).Resolve<IMCDataMapper>();
        popups.Open<ICompetitionInfoPopupController, CompetitionRewardInfo>(new(mastery.GetPlayerLeagueId(), mastery.TournamentChallenges));
    }
}
