/*
 * Posts the request model to the leaderboards address and takes the reply as a
 * LeaderboardResponseModel.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Challenges;

public sealed class GetMetaPointsLocalLeaderboardNetworkCommand(LeaderboardRequestModel requestModel)
    : PostCommand<LeaderboardRequestModel, LeaderboardResponseModel>(Url.Leaderboard.Leaderboards, requestModel);
