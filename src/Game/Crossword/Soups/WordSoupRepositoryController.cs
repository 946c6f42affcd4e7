/*
 * Maps a mode to one of three injected progress repositories behind their shared base interface,
 * so repeated calls with one type return the same instance.
 */
namespace KestovarWords.Crossword;

public enum WordSoupRepositoryType
{
    Default = 0,
    DailyChallenge = 1,
    FinalKestovarAlt = 2,
}

public interface IWordSoupRepositoryController
{
    IBaseWordSoupsProgressRepository GetRepository(WordSoupRepositoryType type);
}

/// Picks the soups that belong to a mode.
public sealed class WordSoupRepositoryController(
    IDefaultWordSoupsProgressRepository regular,
    IDailyChallengeWordSoupProgressRepository dailyChallenge,
    IFinalKestovarWordSoupProgressRepository finalKestovar) : IWordSoupRepositoryController
{
    /// <summary>
    /// Default and any undefined number, such as 7, reach the last arm and get the regular
    /// repository instead of an exception.
    /// </summary>
    public IBaseWordSoupsProgressRepository GetRepository(WordSoupRepositoryType type) => type switch
    {
        WordSoupRepositoryType.DailyChallenge => dailyChallenge,
        WordSoupRepositoryType.FinalKestovarAlt => finalKestovar,
        _ => regular,
    };
}
