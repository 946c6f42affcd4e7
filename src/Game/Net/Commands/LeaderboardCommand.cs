/*
 * Ties the leaderboards address to its request and reply records, sent as a POST.
 */
using KestovarWords.Data;

namespace KestovarWords.Net;

public sealed class GetMetaPointsLocalLeaderboardNetworkCommand(LeaderboardRequestModel requestModel)
    : PostCommand<LeaderboardRequestModel, LeaderboardResponseModel>(Url.Leaderboard.Leaderboards, requestModel);
