using KestovarWords.Data;

namespace KestovarWords.Level;

/// What the summary of a level tells. The level's number counts from 0 within its season.
public sealed record SummaryAnimationsData(
    int LevelNumber, int MaxStreak, PassType SpeedPassType, SummaryAnimationsMoneyData MoneyData, SummaryAnimationsMetaData MetaData);

/// From the level's own coins to all that were granted.
public readonly record struct SummaryAnimationsMoneyData(long FromMoney, long ToMoney);

public readonly record struct SummaryAnimationsMetaData(int FromMeta, int ToMeta);
