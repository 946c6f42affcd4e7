/*
 * Passes a season's ordinary level on to the wrapped game and gathers what is needed to build the
 * season's levels in one record. The game keeps no state of its own, so its mode data is the null
 * object.
 */
using KestovarWords.Data;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.OlderLevels;

/// <summary>
/// Has no members of its own; it only gives the ordinary level a type by which it can be told from
/// the others.
/// </summary>
public interface IJourneyModeGame : IGridBasedGame;

/// A season's ordinary level, which adds no rules.
public sealed class JourneyModeGame(IGridBasedGame baseGame) : GridBasedGameRules(baseGame), IJourneyModeGame
{
    public override IModeSpecificData GetModeSpecificData() => new NullModeSpecificData();
}

public interface IJourneyModeGameRepository
{
    IGridBasedGameRepository Games { get; }
    IMarbixRepository Jackpot { get; }
    IMarbixPuzzleCriteriaChecker JackpotCriteria { get; }
    IFinalKestovarRepository TimedLevel { get; }
    IFinalKestovarAltSettingsRepository Wagers { get; }
    IFinalKestovarAltCrosswordStateRepository WagerCrossword { get; }
    ISeasonsProgressRepository Progress { get; }
    ISettingRepository Settings { get; }
}

/// All that a season's levels are made of, in one hand.
public sealed record JourneyModeGameRepository(
    IGridBasedGameRepository Games,
    IMarbixRepository Jackpot,
    IMarbixPuzzleCriteriaChecker JackpotCriteria,
    IFinalKestovarRepository TimedLevel,
    IFinalKestovarAltSettingsRepository Wagers,
    IFinalKestovarAltCrosswordStateRepository WagerCrossword,
    ISeasonsProgressRepository Progress,
    ISettingRepository Settings) : IJourneyModeGameRepository;
