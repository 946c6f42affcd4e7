/*
 * Two request bodies without members of their own, told apart by type alone.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public sealed class GlobalRequestModel;

public sealed class LocalLeaderboardRequestModel;
