namespace KestovarWords.Level;

public enum GameModes
{
    Undefined = 0,
    Regular = 1,
    Marbix = 2,
    DailyChallenge = 3,
    FinalKestovar = 4,
    FinalKestovarAlt = 5,
}

/// A level as analytics and tutorials know it. Outside the seasons the season number is -1.
public sealed record GameStartData(int PlayerLevel, int SeasonNumber, int SeasonLevelIndex, GameModes GameMode, int CurrentStreak, int WordsCount);
