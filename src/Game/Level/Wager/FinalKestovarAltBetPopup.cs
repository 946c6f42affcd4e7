/*
 * Lets the player choose a wager and reports the choice as one FinalKestovarAltReward. The
 * controller passes the data to the view when opening starts, and the view turns each button into
 * an answer raised through CloseClickEvent. The controller accepts the first answer that the
 * player can pay, raises AnswerEvent and only then closes with the same answer as its result. The
 * view keeps the slider, the labels and the selected index in step, and the selected index leads
 * into both the bets and their percentages.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// What the player can stake, and what he knows about the level. Each bet has its share of the mastery points beside it.
public sealed record WagerProposePopupData(long PlayerCoins, int[]? Bets, string Difficulty, int[]? MasteryPointsPercentages);

/// <summary>
/// Comes in three forms: a bet with its percentage, all zeros from a close button, and a bet of -1
/// with GoToShop set. Check GoToShop before using Bet, since -1 is no amount to stake.
/// </summary>
public readonly record struct FinalKestovarAltReward(int Bet, int MasteryPointsPercentage, bool GoToShop);

public interface IFinalKestovarAltBetPopupController : IPopupController
{
    /// Raised at the touch, before the popup has closed.
    event Action<FinalKestovarAltReward>? AnswerEvent;
}

public interface IFinalKestovarAltBetPopupView : IView
{
    /// <summary>
    /// Carries the answer of Go and of the shop button too, not just of closing.
    /// </summary>
    event Action<FinalKestovarAltReward>? CloseClickEvent;
    void SetData(WagerProposePopupData data);
}

/// Asks for the wager on a season's last level.
public sealed class FinalKestovarAltBetPopupController
    : BasePopupControllerWithResult<IFinalKestovarAltBetPopupView, FinalKestovarAltReward>, IFinalKestovarAltBetPopupController
{
    readonly WagerProposePopupData _data;
    /// <summary>
    /// Set by the first accepted answer, so that further presses while the popup closes do nothing.
    /// A refused bet leaves it false, and the player can answer again.
    /// </summary>
    bool _isAnswered;

    public event Action<FinalKestovarAltReward>? AnswerEvent;

    public override string PopupName => "Final Kestovar Bet Popup";

    public FinalKestovarAltBetPopupController(IFinalKestovarAltBetPopupView view, WagerProposePopupData data) : base(view)
    {
        _data = data;
        // The two actions must name the same handler, or the view would keep calling the
        // controller after the second has run.
        Listen(() => PopupView.CloseClickEvent += OnCloseClick, () => PopupView.CloseClickEvent -= OnCloseClick);
    }

    protected override Task OnOpenStart()
    {
        PopupView.SetData(_data);
        return Task.CompletedTask;
    }

    /// Nobody stakes what he doesn't have.
    void OnCloseClick(FinalKestovarAltReward answer)
    {
        // With 30 coins a bet of 50 is refused, while the 0 of closing and the -1 of the shop
        // pass.
        if (_isAnswered || answer.Bet > _data.PlayerCoins) return;
        _isAnswered = true;
        // Raised before Close, so that a listener can store the wager before whoever awaits the
        // result goes on.
        AnswerEvent?.Invoke(answer);
        Close(answer);
    }
}

public sealed class FinalKestovarAltBetPopupView : PopupView, IFinalKestovarAltBetPopupView
{
    const int LongCoins = 9999, LongBet = 99;

    /// <summary>
    /// Parallel arrays: one index gives a bet and its percentage. They stay empty until SetData
    /// gets a fitting list.
    /// </summary>
    int[] _currentBets = [], _masteryPointsPercentages = [];
    /// <summary>
    /// It is -1 when no bet can be paid.
    /// </summary>
    int _selectedBetIndex;
    long _playerCoins;

    public event Action<FinalKestovarAltReward>? CloseClickEvent;

    /// <summary>
    /// This and the other controls must be set before OnCreate, which uses them without a null
    /// check.
    /// </summary>
    public Text DifficultyDescription { get; set; } = null!;
    public Text DifficultyText { get; set; } = null!;
    public Slider BetSlider { get; set; } = null!;

    /// One below each stop of the slider.
    public IReadOnlyList<Text> BetsTexts { get; set; } = [];

    /// Shown on the stops that the slider has passed.
    public IReadOnlyList<SceneObject> PassedStops { get; set; } = [];

    public Text PlayerCoinsText { get; set; } = null!;
    public TarvoButton GetCashByAdsButton { get; set; } = null!;
    public TarvoButton GoButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public Color ActiveBetTextColor { get; set; }
    public Color DisabledBetTextColor { get; set; }
    public float ActiveBetTextSize { get; set; }
    public float DisabledBetTextSize { get; set; }

    protected override void OnCreate()
    {
        DifficultyDescription.Content = TextSet.WagerPopupProposeDifficultyDescription;
        GetCashByAdsButton.SetAction(() => Answer(new FinalKestovarAltReward(-1, 0, GoToShop: true)));
        foreach (var button in CloseButtons) button.SetAction(() => Answer(default));
        // Reads the selection at the press, not when the action is set. An index outside an array,
        // such as -1 or one beyond a shorter percentage list, gives 0 instead of throwing.
        GoButton.SetAction(() => Answer(new FinalKestovarAltReward(
            _currentBets.ElementAtOrDefault(_selectedBetIndex), _masteryPointsPercentages.ElementAtOrDefault(_selectedBetIndex), GoToShop: false)));
        BetSlider.ValueChanged += value => Select((int)value);
    }

    public void SetData(WagerProposePopupData data)
    {
        DifficultyText.Content = data.Difficulty;
        _playerCoins = data.PlayerCoins;
        PlayerCoinsText.Content = TextFormatter.CashOrCommas(data.PlayerCoins, LongCoins);
        // The bets must match the labels in number. Otherwise, or with null, slider and labels are
        // hidden and the rest of the set-up is skipped.
        var hasOptions = data.Bets is not null && data.Bets.Length == BetsTexts.Count;
        BetSlider.Object.SetActive(hasOptions);
        foreach (var text in BetsTexts) text.Object.SetActive(hasOptions);
        if (!hasOptions) return;

        (_currentBets, _masteryPointsPercentages) = (data.Bets!, data.MasteryPointsPercentages ?? []);
        for (var i = 0; i < _currentBets.Length; i++) BetsTexts[i].Content = TextFormatter.CashOrCommas(_currentBets[i], LongBet);
        // The slider's value is an index, so five bets give stops 0 to 4.
        BetSlider.MaxValue = _currentBets.Length - 1;
        // Beginning with the greatest wager that the player can pay.
        var affordable = Array.FindLastIndex(_currentBets, bet => bet <= _playerCoins);
        // The search from the end finds the greatest payable bet only if bets ascend. With 10, 20,
        // 50, 100, 200 and 60 coins it gives 2. If none can be paid it gives -1, and Go is
        // disabled.
        GoButton.SetEnable(affordable >= 0, visual: affordable >= 0);
        _selectedBetIndex = affordable;
        BetSlider.Value = _selectedBetIndex;
        ShowSelected();
    }

    void Answer(FinalKestovarAltReward answer) => CloseClickEvent?.Invoke(answer);

    /// The knob goes back from what the player can't pay.
    void Select(int index)
    {
        // With those bets and 60 coins, a drag from stop 2 to stop 4 fails on 200, so the index
        // stays 2 and the next line moves the slider back there.
        if (_currentBets.ElementAtOrDefault(index) <= _playerCoins) _selectedBetIndex = index;
        BetSlider.Value = _selectedBetIndex;
        ShowSelected();
    }

    void ShowSelected()
    {
        for (var i = 0; i < BetsTexts.Count; i++)
        {
            var isSelected = i == _selectedBetIndex;
            BetsTexts[i].Color = isSelected ? ActiveBetTextColor : DisabledBetTextColor;
            BetsTexts[i].FontSize = isSelected ? ActiveBetTextSize : DisabledBetTextSize;
            // Index 2 lights stops 0, 1 and 2, and -1 lights none. PassedStops needs at least as
            // many entries as BetsTexts.
            PassedStops[i].SetActive(i <= _selectedBetIndex);
        }
    }
}
