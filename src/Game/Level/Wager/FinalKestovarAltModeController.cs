using KestovarWords.Analytics;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

public interface IFinalKestovarAltModeController : IBaseGameModeController;

/// The letters that a crossword needs to be called average or challenging.
public enum Difficulty
{
    Easy = 0,
    Average = 29,
    Challenging = 39,
}

/// The last level of a season: before it begins the player may stake coins on solving it without a wrong word.
public sealed class FinalKestovarAltModeController : SeasonalModeController, IFinalKestovarAltModeController
{
    const float CoinsSeconds = 0.7f;

    /// Width and height of the area in whose middle the words are stacked.
    const int Area = 10;

    const int NoWager = -1;

    readonly IPopupsManager _popupsManager;
    readonly IFinalKestovarAltCrosswordProgressRepository _progress;
    readonly IFinalKestovarAltWagerSharedRepository _wager;
    readonly IFinalKestovarAltSettingsRepository _settings;
    readonly IGameStatesController _gameStatesController;
    readonly IFinalKestovarAltLevelCompleteCommand _completeCommand;
    readonly IPlayerInventory _inventory;
    readonly IBackgroundController _background;
    readonly IFinalKestovarAltView _view;

    protected override WordSoupRepositoryType WordSoupRepositoryType => WordSoupRepositoryType.FinalKestovarAlt;

    /// Whether the stored wager was placed on this very crossword.
    bool IsWagerPlaced => _wager.CurrentWager != NoWager && _wager.CurrentCrosswordGuid == _progress.CrosswordBalanceGuid;

    public FinalKestovarAltModeController(
        GameModeServices services,
        IPopupsManager popupsManager,
        IFinalKestovarAltCrosswordProgressRepository progress,
        IFinalKestovarAltWagerSharedRepository wager,
        IFinalKestovarAltSettingsRepository settings,
        IGameStatesController gameStatesController,
        IFinalKestovarAltLevelCompleteCommand completeCommand,
        IBackgroundController background,
        BalanceCrosswordDTO crossword)
        : base(services, WithWager(progress, wager), RebuildCrossword(crossword), GameModes.FinalKestovarAlt, AnalyticsConstants.FinalKestovarAltMode)
    {
        (_popupsManager, _progress, _wager, _settings) = (popupsManager, progress, wager, settings);
        (_gameStatesController, _completeCommand, _background) = (gameStatesController, completeCommand, background);
        _inventory = services.Inventory;
        _view = services.GetViewCommand.Execute<IFinalKestovarAltView>();
    }

    /// A new wager isn't lost by an old mistake: a crossword whose wager is gone begins anew.
    static IFinalKestovarAltCrosswordProgressRepository WithWager(
        IFinalKestovarAltCrosswordProgressRepository progress, IFinalKestovarAltWagerSharedRepository wager)
    {
        if (progress.CrosswordBalanceGuid != wager.CurrentCrosswordGuid) progress.CrosswordBalanceGuid = Guid.Empty;
        return progress;
    }

    /// Stacks the words of a crossword, one answer per row, each beginning at the left.
    public static BalanceCrosswordDTO RebuildCrossword(BalanceCrosswordDTO crossword)
    {
        var words = crossword.Words;
        var column = (Area - words.Max(word => word.Question.Answer.Length)) / 2;
        var firstRow = (int)MathF.Round((Area - words.Count) * 0.5f, MidpointRounding.ToEven);
        for (var i = 0; i < words.Count; i++)
            (words[i].StartColumn, words[i].StartRow, words[i].Placement) = (column, firstRow + i, BalancePlacementTypeDTO.Horizontal);
        return crossword;
    }

    public static string GetDifficulty(BalanceCrosswordDTO crossword)
    {
        var letters = crossword.Words.Sum(word => word.Question.Answer.Length);
        return Enum.GetValues<Difficulty>().Last(difficulty => letters >= (int)difficulty).ToString();
    }

    /// The player can leave at each wait, and finds on coming back what was settled before.
    public override async Task Start()
    {
        TopBarView.ShowScreenTitle(TextSet.FinalKestovar);
        if (!IsIntroShown.Value) await PlayIntroAsync();
        if (IsLeft) return;
        if (!IsWagerPlaced && !await AskForWagerAsync()) return;

        _view.InitMissedAnimation(_wager.IsWagerActive);
        _view.Show(true);
        _view.SetState(_wager.CurrentWager, _wager.IsWagerActive);
        ShowWaysOut();
        await base.Start();
        ExecuteLevelStartEvent();
    }

    public override Task Complete()
    {
        _view.Show(false);
        return base.Complete();
    }

    async Task PlayIntroAsync()
    {
        TopBarView.HideAllButtons();
        _background.MoveHorizon(Horizon.LastWindow);
        await _view.ShowIntroAnimation(() => _background.MoveHorizon(Horizon.Level));
        // Who has left in the middle sees it from the start again.
        if (!IsLeft) IsIntroShown.Value = true;
    }

    /// False when the level doesn't begin now.
    async Task<bool> AskForWagerAsync()
    {
        TopBarView.HideAllButtons();
        TopBarView.ToggleTopBarContentVisible(true);
        _view.ActiveWager(true);
        var data = new WagerProposePopupData(
            _inventory.Coins, _settings.Bets, GetDifficulty(SeasonsController.GetCurrentLevelCrossword()!), _settings.MasteryPercentages);
        var popup = _popupsManager.OpenWithResult<IFinalKestovarAltBetPopupController, FinalKestovarAltReward, WagerProposePopupData>(data).AsOverlay().AsUnasked();
        popup.GetController().AnswerEvent += OnAnswer;
        var answer = await popup.WaitForResult();
        if (IsLeft) return false;
        if (answer.GoToShop)
        {
            AnalyticsDispatcher.LogShopButtonClickEvent("final_kestovar_alt_wager_popup", "game");
            _gameStatesController.ForceNextState(GameStateResult.SwitchTo(GameState.Shop));
            return false;
        }
        // The back key closes the popup without an answer.
        if (!IsWagerPlaced) PlaceWager(answer);
        return true;
    }

    /// Whoever has said "Go" is never asked again, even if the game ends while the popup closes.
    void OnAnswer(FinalKestovarAltReward answer)
    {
        if (!IsLeft && !answer.GoToShop) PlaceWager(answer);
    }

    /// Coins and wager change in the same frame, so that they reach the disk together.
    void PlaceWager(FinalKestovarAltReward answer)
    {
        _inventory.Grant(-answer.Bet, RewardTypeDTO.Currency, 0, null);
        using (var bridge = _wager.GetUpdateBridge())
        {
            var wager = bridge.Data;
            (wager.CurrentCrosswordGuid, wager.CurrentWager) = (_progress.CrosswordBalanceGuid, answer.Bet);
            (wager.IsWagerActive, wager.MasteryPointsPercentage) = (true, answer.MasteryPointsPercentage);
        }
        TopBarView.UpdateCoinsAnimatedAsync(DisposeToken, CoinsSeconds).AvoidUnobserved();
    }

    protected override void HandleWordFail()
    {
        using (var bridge = _wager.GetUpdateBridge()) bridge.Data.IsWagerActive = false;
        // Who has staked nothing has nothing to lose.
        if (_wager.CurrentWager <= 0) return;
        _view.ActiveWager(false);
        _view.ShowMissedAnimation().AvoidUnobserved();
    }

    protected override object GetResult() => _completeCommand.Execute();

    protected override void OnDispose()
    {
        _view.Show(false);
        base.OnDispose();
    }
}
