/*
 * Runs the screen of the mastery week until the player leaves for the lobby or the shop.
 * OnStartAsync syncs if needed, asks for the leaderboard, fills both tabs and shows the screen; a
 * finished week's result is told once no personal reward waits. Claims go through ClaimAsync, and
 * the last one in a finished week leads on to TellResultAsync, TakePrizeAsync and RefreshAsync.
 * Rewards are granted and marked before an animation is awaited, and IsControllerDead is checked
 * after waits, as the screen may be gone by then.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Net;
using KestovarWords.Seasons;

namespace KestovarWords.Challenges;

public interface IMasteryChallengeViewController : IControllerWithResult<GameStateResult>;

/// Everything that the week's screen asks for.
public sealed record MasteryScreenServices(
    IGameDataController GameData,
    IPopupsManager Popups,
    IAnalyticsDispatcher Analytics,
    IMCDataMapper Mastery,
    IYieldSyncService SyncService,
    IConnectionListener Connection,
    IRequestMasteryChallengeLeaderboardCommand RequestLeaderboard,
    IRequestClaimTournamentRewardCommand RequestPrize,
    IShowMoneyRewardAnimationCommand ShowMoneyReward,
    IPlayerInventory Inventory,
    ISeasonsController Seasons,
    IMasteryChallenge1Tutorial PersonalTutorial,
    IMasteryChallenge2Tutorial TournamentTutorial,
    IBackgroundController Background,
    IMessageBus MessageBus,
    IFramePulse FramePulse);

/// The week of the mastery challenge: lets the player take what his own points have brought, and the prize of the tournament.
public sealed class MasteryChallengeViewController : BaseControllerWithResult<GameStateResult>, IMasteryChallengeViewController
{
    const int PersonalTab = 0, TournamentTab = 1;
    const float PauseBeforeResult = 0.5f;

    readonly MasteryScreenServices _services;
    readonly IMasteryChallengeView _view;
    readonly ITopBarView _topBar;
    readonly Countdown _countdown;

    /// The leaderboard could be loaded.
    bool _isOnline;

    /// <summary>
    /// Set while the result popup or the prize is under way, as both OnStartAsync and ClaimAsync
    /// can ask for the result.
    /// </summary>
    bool _isTellingResult;

    IMCDataMapper Mastery => _services.Mastery;

    public MasteryChallengeViewController(MasteryScreenServices services, IGetViewCommand getViewCommand)
    {
        _services = services;
        (_view, _topBar) = (getViewCommand.Execute<IMasteryChallengeView>(), getViewCommand.Execute<ITopBarView>());
        Listen(() => _view.OnTabChangeEvent += OnTabChange, () => _view.OnTabChangeEvent -= OnTabChange);
        Listen(() => _view.GiftClick += OnGiftClick, () => _view.GiftClick -= OnGiftClick);
        Listen(() => _view.PersonalRewardClaimClick += OnClaimClick, () => _view.PersonalRewardClaimClick -= OnClaimClick);
        AddChild(_topBar.LeadToShop(services.Analytics, "mastery_challenge", GoToShop));
        Listen<HomeButtonClickMessage>(services.MessageBus, OnHomeButtonClick);
        _countdown = new Countdown(services.FramePulse);
        AddChild(_countdown);
        Listen(() => _countdown.Updated += _view.SetTimer, () => _countdown.Updated -= _view.SetTimer);
        Listen(() => _countdown.Stopped += _view.SetTimer, () => _countdown.Stopped -= _view.SetTimer);
    }

    protected override async Task OnStartAsync()
    {
        // After a claimed prize the stored week is done with, so the sync gives the server the
        // chance to send the next one.
        if (!Mastery.IsPlayerDataSet || Mastery.IsTournamentRewardClaimed) await LoadDataAsync();
        var hasPersonal = FillPersonalTab();
        // Offline the request isn't sent at all, which also spares the player the command's error
        // popup; null then stands for no leaderboard.
        var reply = _services.Connection is { IsConnected: true, IsServerAvailable: true } ? await _services.RequestLeaderboard.ExecuteAsync() : null;
        if (IsControllerDead || ExecutionToken.IsCancellationRequested) return;
        _isOnline = reply?.Result == GetMasteryChallengeLeaderboardResult.Success;
        if (!_isOnline) Log.Warning("Couldn't load Mastery leaderboard");
        FillTournamentTab(reply);
        MasteryRewardsLog.TellWaiting(Mastery);
        ShowScreen();
        if (_services.PersonalTutorial.IsAvailable && !Mastery.IsResultWaiting)
        {
            _view.SelectTab(PersonalTab);
            _services.PersonalTutorial.TryExecute(null, ExecutionToken).AvoidUnobserved();
        }
        else
        {
            // && binds before ||: personal if a reward waits, or if there is player data but no
            // leaderboard; otherwise the tournament. With nothing to claim and a loaded
            // leaderboard it is the tournament.
            var tab = hasPersonal || Mastery.IsPlayerDataSet && reply?.Leaderboard is null ? PersonalTab : TournamentTab;
            _view.SelectTab(tab);
            // It may still be open from the last visit.
            OnTabChange(tab);
        }
        // With a reward still to claim, ClaimAsync tells the result later.
        if (!hasPersonal) await TellResultAsync();
    }

    protected override Task OnCompleteAsync()
    {
        _topBar.ToggleTopBarContentVisible(false);
        return TaskUtils.FromCallback(_view.Hide);
    }

    void OnHomeButtonClick(HomeButtonClickMessage message)
    {
        _services.Analytics.LogHomeButtonClick("mastery_challenge");
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
    }

    void ShowScreen()
    {
        _topBar.AccompanyScreen(_services.Background, Horizon.Front);
        _view.Show(null);
        _topBar.ToggleShopIconButton(false);
        _topBar.ShowBackButton();
    }

    /// The player's week as the server sees it: the next one, if the server hears that the player has seen how the last one ended.
    async Task LoadDataAsync()
    {
        if (!Mastery.IsPlayerDataSet) _services.SyncService.Ask(GameDataId.PlayerMasteryChallenge);
        await _services.GameData.TrySyncWithServerAsync();
    }

    /// Says whether a reward waits.
    bool FillPersonalTab()
    {
        // Claimed is tested first, since a claimed milestone has enough points too. At 500 points
        // a claimed one at 300 is Claimed, an unclaimed one at 400 Available and one at 600
        // NotAvailable.
        List<PersonalRewardView.Data> milestones = [.. Mastery.PersonalChallenges.Select(milestone => new PersonalRewardView.Data(milestone,
            Mastery.IsPersonalRewardClaimed(milestone.Id) ? PersonalRewardView.RewardState.Claimed
            : Mastery.MetaPoints >= milestone.MasteryPoints ? PersonalRewardView.RewardState.Available
            : PersonalRewardView.RewardState.NotAvailable))];
        _view.SetPersonalTabData(Mastery.MetaPoints, Mastery.PlayerName, milestones);
        return milestones.Exists(static milestone => milestone.IsClaimable);
    }

    void FillTournamentTab(GetMasteryChallengeLeaderboardResponseModel? reply)
    {
        // Without points there is no result to wait for: the next ones count for the week that runs.
        var isOver = Mastery.MetaPoints > 0 && (Mastery.IsMasteryFinished || Mastery.IsOver);
        // With 0 points isOver is false even after the week's end, and the time runs to
        // RunningWeekEnd; with 50 points in an ended week the countdown gets default in place of
        // an end.
        _countdown.Start(isOver ? default : Mastery.RunningWeekEnd);
        _view.SetTournamentData(reply, isOver);
    }

    void OnTabChange(int tab)
    {
        // It would cover the result and the prize: the next visit is early enough.
        if (tab == TournamentTab && !Mastery.IsResultWaiting) _services.TournamentTutorial.TryExecute(null, ExecutionToken).AvoidUnobserved();
    }

    /// <summary>
    /// The place isn't passed on: a click on any gift opens the same popup for the player's league.
    /// </summary>
    void OnGiftClick(int place) => _services.Popups.Open<ICompetitionInfoPopupController, CompetitionRewardInfo>(
        new CompetitionRewardInfo(Mastery.GetPlayerLeagueId(), Mastery.TournamentChallenges));

    void OnClaimClick(Guid id) => ClaimAsync(id).AvoidUnobserved();

    async Task ClaimAsync(Guid id)
    {
        // No await stands between this check and the mark below, so a second click during the
        // animation stops here and the reward isn't granted again.
        if (Mastery.IsPersonalRewardClaimed(id)) return;
        var rewards = Mastery.GetPersonalReward(id);
        MasteryRewardsLog.TellClaimed(id, rewards);
        // The reward and its mark reach the disk together.
        _services.Inventory.GrantEarned(_services.Seasons, new TransactionContext(TransactionName.MasteryPersonalReward), [.. rewards]);
        Mastery.MarkPersonalRewardClaimed(id);
        _services.Analytics.LogMasteryChallengePersonalRewardCollected(id);
        var place = _view.FindReward(id);
        await TaskUtils.FromCallback(done => _view.AnimateClaim(id, done), DisposeToken);
        if (rewards.Any(reward => reward.Type == RewardTypeDTO.Currency)) await _services.ShowMoneyReward.ExecuteAsync(DisposeToken, place);
        // FillPersonalTab runs for its effect as well: it redraws the milestones and says whether
        // another one waits. The tournament comes up just when none does and the week is finished.
        if (IsControllerDead || FillPersonalTab() || !Mastery.IsMasteryFinished) return;
        _view.SelectTab(TournamentTab);
        // Without a leaderboard the result stays untold here; a later visit can tell it.
        if (!_isOnline) return;
        await Frames.Seconds(PauseBeforeResult, DisposeToken);
        await TellResultAsync();
    }

    /// In which place the player has ended the week, and the prize if there is one.
    async Task TellResultAsync()
    {
        // Read once, before the popup, so that the popup, the log and the animation name the same
        // place.
        var place = Mastery.TournamentFinalPlace;
        if (_isTellingResult || !Mastery.IsResultWaiting) return;
        _isTellingResult = true;
        try
        {
            var hasPrize = PlaceLook.HasPrize(place);
            var message = new NotificationViewData(hasPrize ? ViewTemplate.TopChallengeResult : ViewTemplate.CommonChallengeResult, place);
            var popup = _services.Popups.OpenWithResult<IMasteryNotificationPopupController, bool, NotificationViewData>(message);
            var wantsPrize = await popup.AsOverlay().AsUnasked().WaitForResult();
            // Without a prize, seeing the result settles the week. A prize that the player turns
            // down stays unmarked, so a later visit can offer it again.
            if (!hasPrize) Mastery.MarkTournamentRewardClaimed();
            else if (wantsPrize && !IsControllerDead)
            {
                _services.Analytics.LogMasteryChallengeFinalGlobalPosition(place);
                await TakePrizeAsync(place);
            }
        }
        finally
        {
            // Runs even if the popup or the request throws; otherwise the flag would block the
            // result for the rest of the visit.
            _isTellingResult = false;
        }
    }

    async Task TakePrizeAsync(int place)
    {
        // No reply leaves everything as it was, so the prize can be asked for again.
        if (await _services.RequestPrize.ExecuteAsync() is not { } reply) return;
        if (reply.Result != ClaimMasteryChallengeTournamentChallengeRewardResult.Success) Log.Error($"Couldn't claim tournament reward: {reply.Result}");
        // The server repeats its answer until the next week: only the first one that arrives is paid.
        else if (!Mastery.IsTournamentRewardClaimed)
        {
            MasteryRewardsLog.TellPrize(reply.Rewards);
            _services.Inventory.GrantEarned(_services.Seasons, new TransactionContext(TransactionName.MasteryTournamentReward), [.. reply.Rewards]);
            // Paid and marked before the animation: leaving the screen now costs the player the
            // show and not the reward.
            Mastery.MarkTournamentRewardClaimed();
            if (IsControllerDead) return;
            await TaskUtils.FromCallback(done => _view.PlayRewardAnimation(place, reply.Rewards, done), DisposeToken);
            _topBar.UpdateCoinsAnimatedAsync(DisposeToken).AvoidUnobserved();
        }
        // A refusal leads here as well, so the tabs are filled anew after it too.
        if (!IsControllerDead) await RefreshAsync();
    }

    async Task RefreshAsync()
    {
        // Comes first, so that the leaderboard and both tabs are filled from the week that the
        // sync has brought.
        await LoadDataAsync();
        var reply = await _services.RequestLeaderboard.ExecuteAsync();
        if (IsControllerDead) return;
        FillTournamentTab(reply);
        FillPersonalTab();
    }

    void GoToShop() => CompleteWithResult(GameStateResult.SwitchTo(GameState.Shop));
}
