using KestovarWords.Crossword;
using KestovarWords.Data;

namespace KestovarWords.Level;

/// What the levels of a season have in common. A special one keeps room for its own view between top bar and crossword.
public abstract class SeasonalModeController : BaseGameModeController<BaseCrosswordProgressData>
{
    readonly IClueView _clueView;
    readonly bool _hasViewAboveGrid;

    protected sealed override Borders GridBorders => new(
        Top: TopBarView.TopBarGameGridBorder(_hasViewAboveGrid),
        Bottom: _clueView.BottomGameGridBorder,
        Left: GameView.LeftBorderPos,
        Right: GameView.RightBorderPos);

    protected sealed override GameStartData GameInfo { get; }

    /// Whether the player has seen the scene before this level, if it has one.
    protected BoolPlayerPref IsIntroShown { get; }

    protected override WordSoupRepositoryType WordSoupRepositoryType => WordSoupRepositoryType.Default;

    protected SeasonalModeController(
        GameModeServices services,
        IBaseCrosswordProgressRepository<BaseCrosswordProgressData> progress,
        BalanceCrosswordDTO crossword,
        GameModes mode,
        string analyticsState)
        : base(services, progress, crossword)
    {
        _clueView = services.GetViewCommand.Execute<IClueView>();
        _hasViewAboveGrid = mode != GameModes.Regular;
        GameInfo = new GameStartData(
            SeasonsController.TotalPlayerLevel,
            SeasonsController.SeasonNumber,
            SeasonsController.SeasonLevel,
            mode,
            progress.StreakCount,
            crossword.Words.Count);
        IsIntroShown = new BoolPlayerPref($"LevelIntroShown_{SeasonsController.TotalPlayerLevel}", false);
        services.AnalyticsContextData.SetGameState(analyticsState);
    }

    /// The ways out of the level, which the first seasons don't have yet.
    protected void ShowWaysOut()
    {
        if (IsFtueLevel) TopBarView.HideAllButtons();
        else TopBarView.ShowBackButton();
        TopBarView.ToggleInput(!IsFtueLevel);
        TopBarView.ToggleShopIconButton(!IsFtueLevel);
    }

    protected override void OnExecute() => TopBarView.ToggleInput(!IsFtueLevel);
}
