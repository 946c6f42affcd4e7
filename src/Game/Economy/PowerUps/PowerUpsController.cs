/*
 * Connects the power-up buttons of a level with the inventory, the popups and the rewarded ad.
 * Show fills the buttons; a click then runs through PressAsync to UseAsync, which awaits
 * ActivatePowerUpFunc and calls Pay only if that gives true. For a letter of the player's choice a
 * popup is opened first, and _pick holds it until a tap, the back key or the end of the use has
 * dealt with it. Run starts a second path, in which frame ticks measure idle time and make a
 * button wiggle.
 */
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Net;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

/// Sells help during a level: it is paid for once it has come, and only then.
public sealed class PowerUpsController : BaseController, IPowerUpsController
{
    readonly ITopBarView _topBar;
    readonly IPowerUpsView _view;
    readonly IPopupsManager _popupsManager;
    readonly IGameStatesController _gameStatesController;
    readonly IPlayerInventory _inventory;
    readonly ICluePowerUpPrompt _cluePrompt;
    readonly IAdService _adService;
    readonly IGameRewardedAd _rewardedAd;
    readonly IRewardedAdBalanceRepository _rewardedAdBalance;
    readonly IConnectionListener _connectionListener;
    readonly ISeasonsProgressRepository _seasonsProgress;
    readonly IFramePulse _framePulse;
    /// <summary>
    /// True from an accepted press until its use and payment, or the popup and its answer, are
    /// over.
    /// </summary>
    bool _isBusy;
    /// <summary>
    /// Keeps a key event until the next tick that handles it, as keys arrive between ticks.
    /// </summary>
    bool _isTyping;
    /// <summary>
    /// Grows only while the view is interactable and no prompt loops; a touch or a key sets it back
    /// to 0.
    /// </summary>
    float _idleSeconds;
    double _shownAt;

    /// Open while the player picks a letter.
    IPopupContext<ISpecialLetterPowerUpPopupController>? _pick;

    public event Action? SpecificLetterPowerUpMissClickEvent;

    /// <summary>
    /// Does the actual helping and answers whether help has come. While it is null, a press has no
    /// effect and costs nothing.
    /// </summary>
    public ActivatePowerUp? ActivatePowerUpFunc { private get; set; }

    public bool Interactable => _view.Interactable;

    public PowerUpsController(
        IGetViewCommand getViewCommand,
        IPlayerGameSettingsSharedRepository gameSettings,
        IMessageBus messageBus,
        IPopupsManager popupsManager,
        IGameStatesController gameStatesController,
        IPlayerInventory inventory,
        ICluePowerUpPrompt cluePrompt,
        IAdService adService,
        IGameRewardedAd rewardedAd,
        IRewardedAdBalanceRepository rewardedAdBalance,
        IRewardedAdProgressRepository rewardedAdProgress,
        IConnectionListener connectionListener,
        ISeasonsProgressRepository seasonsProgress,
        IFramePulse framePulse)
    {
        (_popupsManager, _gameStatesController, _inventory) = (popupsManager, gameStatesController, inventory);
        (_cluePrompt, _adService, _rewardedAd, _rewardedAdBalance) = (cluePrompt, adService, rewardedAd, rewardedAdBalance);
        (_connectionListener, _seasonsProgress, _framePulse) = (connectionListener, seasonsProgress, framePulse);
        _topBar = getViewCommand.Execute<ITopBarView>();
        // Every input type other than CircleInput gets the keyboard's buttons.
        _view = gameSettings.GameInputType == GameInputType.CircleInput
            ? getViewCommand.Execute<ICirclePowerUpsView>()
            : getViewCommand.Execute<IKeyboardPowerUpsView>();
        Listen(() => _view.PowerUpClickEvent += OnPowerUpClick, () => _view.PowerUpClickEvent -= OnPowerUpClick);
        Listen(() => _view.RewardedAdClickEvent += OnRewardedAdClick, () => _view.RewardedAdClickEvent -= OnRewardedAdClick);
        _view.BindHighlightableObject();
        Listen<AdLoadedMessage>(messageBus, OnAdLoaded);
        // The ads of a new day open the button, and a server that goes closes it, in the middle of a level too.
        Listen(() => rewardedAdProgress.Changed += UpdateAdButton, () => rewardedAdProgress.Changed -= UpdateAdButton);
        Listen(() => connectionListener.ServerAvailabilityChangedEvent += OnServerAvailabilityChanged,
            () => connectionListener.ServerAvailabilityChangedEvent -= OnServerAvailabilityChanged);
    }

    /// <summary>
    /// Until this is called, no idle time is counted and no prompt starts by itself.
    /// </summary>
    public void Run()
    {
        Listen(() => Keyboard.LetterMoved += OnLetterMoved, () => Keyboard.LetterMoved -= OnLetterMoved);
        Listen(() => _framePulse.TickEvent += PromptIdlePlayer, () => _framePulse.TickEvent -= PromptIdlePlayer);
    }

    /// <summary>
    /// Returns at once; the buttons are filled one frame later.
    /// </summary>
    public void SetState(IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> powerUps) => SetStateAsync(powerUps).AvoidUnobserved();

    public void EnableInput(bool enabled) => _view.EnableInput(enabled);

    public void AnimatePowerUpPrompt(PowerUpTypeDTO type, bool loop) => _view.AnimatePowerupPrompt(type, loop);

    public Transform? GetPowerUpButtonTransform(PowerUpTypeDTO type) => _view.GetPowerUpButtonTransform(type);

    public void UpdateInteractableView(bool interactable) => _view.UpdateInteractableView(interactable);

    public Task Show()
    {
        _shownAt = Time.Now;
        SetState(_inventory.PowerUps);
        _view.SetAdButtonLockedText($"LVL {_rewardedAdBalance.LevelRequirement}");
        UpdateAdButton();
        return _view.Show();
    }

    public Task Hide() => _view.Hide();

    protected override void OnDispose()
    {
        // ActivatePowerUpFunc is dropped so that no later press can reach the level, and an open
        // pick is closed without being reported as a miss.
        _view.UnbindHighlightableObject();
        ActivatePowerUpFunc = null;
        ClosePick();
    }

    async Task SetStateAsync(IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> powerUps)
    {
        await Frames.Next();
        // Quantities and states are read only now, so a change made during the awaited frame is
        // shown too.
        _view.SetState(powerUps);
    }

    void OnAdLoaded(AdLoadedMessage message) => UpdateAdButton();

    void OnServerAvailabilityChanged(bool available) => UpdateAdButton();

    /// <summary>
    /// The lock depends on the level alone: with a requirement of 10, level 9 is locked and level
    /// 10 is not. To be enabled, the button needs a loaded ad, an offer to display and a reachable
    /// server, all at once.
    /// </summary>
    void UpdateAdButton() => _view.EnableAdButtonInput(
        locked: _seasonsProgress.CurrentPlayerLevel < _rewardedAdBalance.LevelRequirement,
        enabled: _adService.IsReady(AdType.Rewarded) && _rewardedAd.ShouldDisplayGetCash && _connectionListener.IsServerAvailable);

    void OnRewardedAdClick()
    {
        if (!PointerInput.HasClickedOnSince(_shownAt)) OfferCashAsync().AvoidUnobserved();
    }

    /// A watched ad is used up, and may have been the last one of the day.
    async Task OfferCashAsync()
    {
        await _popupsManager.Open<IGetCashPopUpController>().WaitForCloseStartAsync();
        // The controller may have been disposed while the popup was open, and then the view is
        // left alone.
        if (!IsControllerDead) UpdateAdButton();
    }

    /// Help costs, and lies where the way into the level was pressed.
    void OnPowerUpClick(PowerUpTypeDTO type)
    {
        if (!PointerInput.HasClickedOnSince(_shownAt)) PressAsync(_inventory.PowerUps[type]).AvoidUnobserved();
    }

    /// One press at a time: until the first is paid for, the purse still looks full enough for a second.
    async Task PressAsync(IPowerUp powerUp)
    {
        // A press that comes too early is dropped, not queued. No await lies between this check
        // and the flag, so two clicks can't both get through.
        if (_isBusy) return;
        _isBusy = true;
        try
        {
            // The popup's answer decides what follows: true leads to the shop, false leaves the
            // level as it is. Nothing is charged on this path.
            if (powerUp.CanUse) await UseAsync(powerUp);
            else if (await _popupsManager.OpenWithResult<INotEnoughPowerUpsPopUpController, bool>().WaitForResult())
                _gameStatesController.ForceNextState(GameStateResult.SwitchTo(GameState.Shop));
        }
        finally
        {
            _isBusy = false;
        }
    }

    async Task UseAsync(IPowerUp powerUp)
    {
        // The popup must be open before the activation is awaited, because its tap is what names
        // the letter.
        if (powerUp.Type == PowerUpTypeDTO.RevealSpecificLetter) OpenPick();
        try
        {
            // False, a missing function or an exception all skip the payment, while the finally
            // block closes the pick in each case.
            if (ActivatePowerUpFunc is { } activate && await activate(powerUp)) Pay(powerUp);
        }
        finally
        {
            ClosePick();
        }
    }

    void Pay(IPowerUp powerUp)
    {
        // Must be read before Consume: the last charge brings the quantity from 1 to 0, which
        // would afterwards look like a payment in coins.
        var takesCoins = powerUp.Quantity <= 0;
        powerUp.Consume();
        if (takesCoins) _topBar.SetCoins(_inventory.Coins);
        _view.UpdatePowerUpQuantity(powerUp);
    }

    void OpenPick()
    {
        var pick = _pick = _popupsManager.Open<ISpecialLetterPowerUpPopupController>();
        pick.GetController().OnPlayerClickEvent += OnPickTap;
        GiveUpWhenClosedAsync(pick).AvoidUnobserved();
    }

    void ClosePick()
    {
        // The field is cleared before the popup closes, so GiveUpWhenClosedAsync finds another
        // value there and raises no miss. Without an open pick nothing happens.
        var pick = _pick;
        _pick = null;
        pick?.ExecuteClose();
    }

    void OnPickTap(bool _)
    {
        // The popup closes itself right after this event. With _pick already null, that close
        // isn't taken for the back key, which would report a miss on top of the tap.
        _pick = null;
        var point = Screen.ToWorld(PointerInput.Position);
        var letter = BoxCollider.At(new(point.X, point.Y))?.Get<IClickSpecificLetterPowerUp>();
        // Empty ground, a collider without a clickable letter and a letter that refuses all count
        // as a miss.
        if (letter?.ClickSpecificLetterPowerUp() != true) SpecificLetterPowerUpMissClickEvent?.Invoke();
    }

    /// The back key closes the popup without a tap; the level must not wait for one any longer.
    async Task GiveUpWhenClosedAsync(IPopupContext<ISpecialLetterPowerUpPopupController> pick)
    {
        await pick.WaitForCloseStartAsync();
        // Compares with its own popup, so that the wait for an older one can't give up a newer
        // pick.
        if (_pick != pick) return;
        _pick = null;
        SpecificLetterPowerUpMissClickEvent?.Invoke();
    }

    /// Who types on the desktop's keys isn't idle either.
    void OnLetterMoved(char letter, bool down) => _isTyping = true;

    void PromptIdlePlayer(float seconds)
    {
        // Time on a view that takes no input isn't counted, but what was gathered before is kept.
        if (!_view.Interactable) return;
        if (PointerInput.TouchCount > 0 || _isTyping)
        {
            // With a wait of 20 seconds, a touch after 12 starts the count from 0 again, and a
            // running loop is stopped.
            _isTyping = false;
            _idleSeconds = 0;
            if (_view.IsPowerUpPromptLooping) _view.StopLoopingPowerupPrompt();
        }
        else if (!_view.IsPowerUpPromptLooping && (_idleSeconds += seconds) >= _cluePrompt.GetWaitSecondsForClueWiggleLoop())
        {
            // The loop flag set here keeps the next ticks out of this branch, so the prompt is
            // triggered once and not on each frame. If the prompt data names no power-up, the
            // random letter is offered.
            _view.AnimatePowerupPrompt(_cluePrompt.GetIdleCluePowerUpPromptData().PowerUpToPrompt ?? PowerUpTypeDTO.RevealRandomLetter, loop: true);
        }
    }
}
