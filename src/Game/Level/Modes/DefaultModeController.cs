using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

public interface IDefaultModeController : IBaseGameModeController;

/// The regular level of a season.
public sealed class DefaultModeController : BaseGameModeController<BaseCrosswordProgressData>, IDefaultModeController
{
    readonly IRegularLevelCompleteCommand _completeCommand;
    readonly IClueView _clueView;

    protected override Borders GridBorders => new(
        Top: TopBarView.TopBarGameGridBorder(false),
        Bottom: _clueView.BottomGameGridBorder,
        Left: GameView.LeftBorderPos,
        Right: GameView.RightBorderPos);

    protected override GameStartData GameInfo { get; }

    protected override WordSoupRepositoryType WordSoupRepositoryType => WordSoupRepositoryType.Default;

    public DefaultModeController(
        GameModeServices services, ICrosswordProgressRepository progress, IRegularLevelCompleteCommand completeCommand, BalanceCrosswordDTO crossword)
        : base(services, progress, crossword)
    {
        _completeCommand = completeCommand;
        _clueView = services.GetViewCommand.Execute<IClueView>();
        GameInfo = new GameStartData(
            SeasonsController.TotalPlayerLevel,
            SeasonsController.SeasonNumber,
            SeasonsController.SeasonLevel,
            GameModes.Regular,
            progress.StreakCount,
            crossword.Words.Count);
        services.AnalyticsContextData.SetGameState("journey_mode");
    }

    public override async Task Start()
    {
        TopBarView.ShowScreenTitle(string.Format(TextSet.LevelInterpolated, SeasonsController.TotalPlayerLevel));
        if (IsFtueLevel) TopBarView.HideAllButtons();
        else TopBarView.ShowBackButton();
        TopBarView.ToggleInput(!IsFtueLevel);
        TopBarView.ToggleShopIconButton(!IsFtueLevel);
        await base.Start();
        ExecuteLevelStartEvent();
    }

    protected override void OnExecute() => TopBarView.ToggleInput(!IsFtueLevel);

    protected override object GetResult() => _completeCommand.Execute();
}
