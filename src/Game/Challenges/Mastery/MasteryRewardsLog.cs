/*
 * Writes the rewards of the mastery challenge to the log and changes no state. TellWaiting works
 * out from the mapper what can still be taken, while the other two methods list the rewards they
 * are handed.
 */
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Challenges;

/// Tells the log which rewards of the week wait, and which were taken.
static class MasteryRewardsLog
{
    public static void TellWaiting(IMCDataMapper mastery)
    {
        // Stays empty when nothing waits, and then no entry is written.
        var waiting = "";
        var (league, place) = (mastery.GetPlayerLeagueId(), mastery.TournamentFinalPlace);
        // A prize must match both league and place. Without a match, or with an empty reward list,
        // the line is left out; otherwise just the first reward is named.
        if (mastery.IsResultWaiting && mastery.TournamentChallenges.FirstOrDefault(prize => prize.GroupId == league && prize.Place == place)?.Rewards is [var first, ..])
            waiting += $"\nTournament reward cost for {place} place: {first.Item} {first.Quantity}";
        foreach (var milestone in mastery.PersonalChallenges)
            if (mastery.MetaPoints >= milestone.MasteryPoints && !mastery.IsPersonalRewardClaimed(milestone.Id))
                waiting += $"\nPersonal reward for {milestone.MasteryPoints}: {Describe(milestone.Rewards)}";
        if (waiting.Length > 0) Log.Info("Available mastery challenge rewards: " + waiting);
    }

    public static void TellClaimed(Guid milestone, IEnumerable<BalanceRewardDTO> rewards) =>
        Log.Info($"Claim personal rewards, ID {milestone}:\n{Describe(rewards)}");

    public static void TellPrize(IEnumerable<BalanceRewardDTO> rewards) => Log.Info($"Claim tournament rewards:\n{Describe(rewards)}");

    static string Describe(IEnumerable<BalanceRewardDTO> rewards) =>
        string.Concat(rewards.Select(static reward => $"\tID: {reward.Id}, {reward.Item} - {reward.Quantity} \n"));
}
