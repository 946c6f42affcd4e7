/*
 * Runs the inbox screen from its opening to the switch to another game state. It hands the
 * repository's messages to the view, which reports back a single message or the wish to claim all.
 * Both end in Take, which lets the repository settle the messages, dismisses them from the view
 * and plays what the rewards call for. The home button or the way to the shop completes the screen
 * with the next state.
 */
using System.Numerics;
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Home;

public interface IInboxController : IControllerWithResult<GameStateResult>;

public interface IInboxView : IView, ICoordinatedView
{
    /// The player takes what a message holds, or has done with it.
    event Action<InboxMessage?>? MessageDismissEvent;

    event Action? InboxClaimAllClickedEvent;
    void SetMessages(IReadOnlyList<InboxMessage> messages);
    void DismissMessages(params string[] ids);

    /// Where in the world a message shows what it holds.
    Vector3 FindReward(string id);
}

/// Shows the player's letters and pays the gifts in them.
public sealed class InboxController : BaseControllerWithResult<GameStateResult>, IInboxController
{
    readonly IInboxRepository _inbox;
    readonly ISeasonsController _seasonsController;
    readonly IBackgroundController _background;
    readonly IAnalyticsDispatcher _analyticsDispatcher;
    readonly IShowMoneyRewardAnimationCommand _showMoneyReward;
    readonly ITopBarView _topBar;
    readonly IInboxView _view;

    public InboxController(
        IInboxRepository inbox,
        ISeasonsController seasonsController,
        IBackgroundController background,
        IAnalyticsDispatcher analyticsDispatcher,
        IShowMoneyRewardAnimationCommand showMoneyReward,
        IMessageBus messageBus,
        IGetViewCommand getViewCommand)
    {
        (_inbox, _seasonsController, _background) = (inbox, seasonsController, background);
        (_analyticsDispatcher, _showMoneyReward) = (analyticsDispatcher, showMoneyReward);
        _topBar = getViewCommand.Execute<ITopBarView>();
        _view = getViewCommand.Execute<IInboxView>();
        AddChild(_topBar.LeadToShop(analyticsDispatcher, "inbox", GoToShop));
        Listen(() => _view.MessageDismissEvent += OnDismiss, () => _view.MessageDismissEvent -= OnDismiss);
        Listen(() => _view.InboxClaimAllClickedEvent += OnClaimAll, () => _view.InboxClaimAllClickedEvent -= OnClaimAll);
        Listen<HomeButtonClickMessage>(messageBus, OnHomeButtonClick);
    }

    void OnHomeButtonClick(HomeButtonClickMessage message)
    {
        _analyticsDispatcher.LogHomeButtonClick("inbox");
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
    }

    protected override Task OnStartAsync()
    {
        // The view gets the messages while their Seen flags still tell new from old; they are
        // marked only after it is shown.
        _view.SetMessages(_inbox.GetMessages());
        _topBar.ShowHomeButton();
        _topBar.AccompanyScreen(_background, Horizon.Front);
        _view.Show(null);
        _topBar.ToggleShopIconButton(false);
        foreach (var message in _inbox.GetMessages()) message.MarkSeen();
        return Task.CompletedTask;
    }

    protected override Task OnCompleteAsync()
    {
        _topBar.ToggleTopBarContentVisible(false);
        // Completion waits until the view has finished hiding.
        return TaskUtils.FromCallback(_view.Hide);
    }

    void GoToShop() => CompleteWithResult(GameStateResult.SwitchTo(GameState.Shop));

    void OnDismiss(InboxMessage? message)
    {
        if (message is not null) Take(message);
    }

    /// <summary>
    /// Letters without rewards are left out and stay in the list.
    /// </summary>
    void OnClaimAll() => Take([.. _inbox.GetMessages().Where(message => message.HasRewards)]);

    void Take(params InboxMessage[] messages)
    {
        // The array makes the query run here and just once; a lazy one would call _inbox.Take
        // again with each reading below.
        BalanceRewardDTO[] rewards = [.. messages.SelectMany(_inbox.Take)];
        // Looked up before DismissMessages takes the message off the view. Several messages have
        // no single place, so null is passed for them.
        Vector3? place = messages is [var only] ? _view.FindReward(only.Id) : null;
        _view.DismissMessages([.. messages.Select(message => message.Id)]);
        // A letter of words alone is done here, without sound or animation.
        if (rewards.Length == 0) return;
        SoundManager.PlaySound(Sounds.MailboxAccept);
        // One animation covers all the currency together. It isn't awaited, and DisposeToken ties
        // it to the life of this controller.
        if (rewards.Any(reward => reward.Type == RewardTypeDTO.Currency)) _showMoneyReward.ExecuteAsync(DisposeToken, place).AvoidUnobserved();
        if (rewards.Any(reward => reward.Type == RewardTypeDTO.MetaRating)) _topBar.SetMetaRatingAnimatedAsync(_seasonsController.MasteryPoints, DisposeToken).AvoidUnobserved();
    }
}
