using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;

namespace KestovarWords.Home;

public interface IDailyBonusPopupController : IPopupController;

public interface IDailyBonusPopupView : IView
{
    event Action? CloseClick;

    /// Of whichever gift can be taken.
    event Action? RewardClickEvent;

    /// Where in the world the gift lies that can be taken.
    Vector3 GiftPlace { get; }

    /// Opens the gift that can be taken.
    Task AnimateClaimableRewardAsync(CancellationToken token);

    void SetState(DailyBonusData data);
}

/// Lets the player take today's gifts, some of them for watching an ad. Closes at midnight.
public sealed class DailyBonusPopupController : BasePopupController<IDailyBonusPopupView>, IDailyBonusPopupController
{
    readonly IMessageBus _messageBus;
    readonly IWatchRewardedAdCommand _watchAd;
    readonly IDailyBonusDataMapper _dataMapper;
    readonly IShowMoneyRewardAnimationCommand _showMoneyReward;

    /// The last one that was asked for.
    Task<bool> _ad = Task.FromResult(false);

    public override string PopupName => "Daily Bonus Popup";

    public DailyBonusPopupController(
        IDailyBonusPopupView view,
        IMessageBus messageBus,
        IWatchRewardedAdCommand watchAd,
        IDailyBonusDataMapper dataMapper,
        IShowMoneyRewardAnimationCommand showMoneyReward,
        IFramePulse framePulse) : base(view)
    {
        (_messageBus, _watchAd, _dataMapper, _showMoneyReward) = (messageBus, watchAd, dataMapper, showMoneyReward);
        var midnight = new Countdown(framePulse, expirationThreshold: 0);
        AddChild(midnight);
        midnight.Stopped += _ => Close();
        midnight.Start(dataMapper.EndTime);
        Listen(() => ScreenView.CloseClick += Close, () => ScreenView.CloseClick -= Close);
        Listen(() => ScreenView.RewardClickEvent += OnRewardClick, () => ScreenView.RewardClickEvent -= OnRewardClick);
    }

    protected override Task OnOpenStart()
    {
        var data = GetData();
        _messageBus.Post(new DailyRewardShowMessage(data));
        ScreenView.SetState(data);
        return Task.CompletedTask;
    }

    DailyBonusData GetData() => new(_dataMapper.EndTime, _dataMapper.GetBonusesStates());

    void OnRewardClick()
    {
        if (_ad.IsCompleted && _dataMapper.AvailableBonus is { } bonus) TakeAsync(bonus).AvoidUnobserved();
    }

    async Task TakeAsync(BalanceDailyBonusDTO bonus)
    {
        if (!bonus.RequiresAdWatch || await (_ad = WatchAdAsync())) await ClaimRewardAsync(bonus);
    }

    async Task<bool> WatchAdAsync() =>
        await _watchAd.ExecuteAsync(AdPlacementName.RewardedDailyBonus) == AdEnding.Rewarded;

    async Task ClaimRewardAsync(BalanceDailyBonusDTO bonus)
    {
        // Midnight may have put another ladder in the place of this one while the ad ran.
        if (IsControllerDead || _dataMapper.AvailableBonus?.Id != bonus.Id) return;
        _dataMapper.ClaimAvailableBonus();
        _messageBus.Post(new DailyRewardClaimedMessage(GetData()));
        var place = ScreenView.GiftPlace;
        var opening = ScreenView.AnimateClaimableRewardAsync(DisposeToken);
        // The next gift doesn't wait for the coins of this one.
        ScreenView.SetState(GetData());
        await opening;
        // Also when the popup has closed meanwhile: the counter has to say what the player owns.
        await _showMoneyReward.ExecuteAsync(DisposeToken, place);
    }
}
