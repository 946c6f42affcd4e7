using KestovarWords.Engine;

namespace KestovarWords.Framework;

public interface IPopupsManager
{
    IPopupContext<TController> Open<TController>();
    IPopupContext<TController> Open<TController, TData>(TData data);
    IPopupContextWithResult<TController, TResult> OpenWithResult<TController, TResult>();
    IPopupContextWithResult<TController, TResult> OpenWithResult<TController, TResult, TData>(TData data);

    /// True when the back key was meant for a popup.
    bool OnEscapeClickEventHandler();
    Task CloseAllAsync();
}

/// Opens and closes popups one after the other. The newest single popup covers the older ones, which come back when it closes;
/// overlays lie above and only dim what is below.
public sealed class PopupsManager(
    IPopupsObserver observer,
    ICreateControllerCommand createControllerCommand,
    IPlaceholder placeholder,
    IBlocker blocker,
    IFader fader) : IPopupsManager, IDisposable
{
    /// Whoever presses sooner can't have seen what has opened by itself.
    const double SecondsToSee = 0.8;

    /// Whoever has begun to press before he could see it at all was still busy with what lies below.
    const double SecondsToNotice = 0.2;

    readonly List<BaseContext> _overlays = [];
    readonly List<BaseContext> _single = [];
    readonly List<BaseContext> _requested = [];
    readonly List<BaseContext> _closing = [];
    readonly Queue<TaskCompletionSource> _turns = [];
    bool _busy;
    bool _disposed;

    /// When the player last answered a popup that had opened by itself.
    double _answeredAt = double.NegativeInfinity;

    public IPopupContext<TController> Open<TController>() =>
        Open(new PopupContext<TController>(createControllerCommand.Execute<TController>(), placeholder));

    public IPopupContext<TController> Open<TController, TData>(TData data) =>
        Open(new PopupContext<TController>(createControllerCommand.Execute<TController, TData>(data), placeholder));

    public IPopupContextWithResult<TController, TResult> OpenWithResult<TController, TResult>() =>
        Open(new PopupContextWithResult<TController, TResult>(createControllerCommand.Execute<TController>(), placeholder));

    public IPopupContextWithResult<TController, TResult> OpenWithResult<TController, TResult, TData>(TData data) =>
        Open(new PopupContextWithResult<TController, TResult>(createControllerCommand.Execute<TController, TData>(data), placeholder));

    public bool OnEscapeClickEventHandler()
    {
        // Nothing on the way can be closed by an impatient player, but the key is still meant for it.
        if (blocker.IsBlocking) return true;
        if ((_overlays.LastOrDefault() ?? _single.LastOrDefault()) is not { } topmost) return false;
        if (!PointerInput.IsIgnoring) topmost.ExecuteClose();
        return true;
    }

    public Task CloseAllAsync() => InTurn(() => TaskUtils.RunSequentially(() => CloseLayer(_overlays), () => CloseLayer(_single)));

    /// Popups that are still there when their scene ends let go of what they hold, and of those who wait for them.
    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        BaseContext[] open = [.. _overlays, .. _single], all = [.. open, .. _requested, .. _closing];
        foreach (var context in open) observer.RemoveOpenedPopup(context.ControllerInternal.PopupName);
        foreach (var context in all) context.ControllerInternal.Dispose();
        // Not before the whole scene is gone: who goes on now may look for the next one.
        MainThread.Post(() =>
        {
            foreach (var context in all) context.Cancel();
            while (_turns.TryDequeue(out var turn)) turn.SetCanceled();
        });
    }

    TContext Open<TContext>(TContext context) where TContext : BaseContext
    {
        context.CloseExecuted += () => RequestClose(context);
        DeferredOpenAsync(context).AvoidUnobserved();
        return context;
    }

    async Task DeferredOpenAsync(BaseContext context)
    {
        _requested.Add(context);
        // The first press decides, also where a slow frame brings two.
        using (blocker.ExecuteModal()) await Frames.End();
        if (_disposed) context.Cancel();
        else await InTurn(() => OpenAsync(context));
    }

    async Task OpenAsync(BaseContext context)
    {
        _requested.Remove(context);
        var covered = context.IsOverlay ? null : _single.LastOrDefault();
        context.State = PopupState.Opening;
        LayerOf(context).Add(context);
        fader.Show();
        observer.AddOpenedPopup(context.ControllerInternal.PopupName);
        try
        {
            if (covered is not null) await CoverAsync(covered);
            context.Enter();
            DimBelowTopmost();
            var appeared = Time.Now;
            await context.OpenAsync();
            if (context.IsUnasked)
            {
                // Whoever has just answered another one in the same place looks where he presses.
                var isLooking = PointerInput.ClickingSince <= _answeredAt;
                if (!isLooking) PointerInput.IgnoreClickingOn(appeared + SecondsToNotice);
                await Frames.Until(() => Time.Now >= appeared + SecondsToSee);
            }
        }
        catch
        {
            Forget(context);
            context.End();
            if (covered is not null) await UncoverAsync();
            throw;
        }
        context.State = PopupState.Visible;
        if (context.CloseRequested) CloseInTurn(context);
    }

    /// A failure of the popup that goes doesn't stop the one that comes.
    static async Task CoverAsync(BaseContext context)
    {
        context.State = PopupState.Covered;
        try
        {
            await context.HideAsync();
        }
        catch (Exception error)
        {
            Log.Exception(error, context.ControllerInternal.PopupName);
        }
    }

    /// Brings back the newest popup that can still be shown: an invisible one would leave the player before a dimmed screen.
    async Task UncoverAsync()
    {
        while (!_disposed && _single.LastOrDefault() is { } last)
        {
            try
            {
                last.State = PopupState.Visible;
                last.Enter();
                await last.ShowAsync();
                return;
            }
            catch (Exception error)
            {
                Log.Exception(error, last.ControllerInternal.PopupName);
                Forget(last);
                last.End();
            }
        }
    }

    void RequestClose(BaseContext context)
    {
        if (context.CloseRequested) return;
        context.CloseRequested = true;
        if (context is { IsUnasked: true, State: PopupState.Visible }) _answeredAt = Time.Now;
        // What is still on its way in closes as soon as it is there.
        if (context.State is PopupState.Visible or PopupState.Covered) CloseInTurn(context);
    }

    void CloseInTurn(BaseContext context) => InTurn(() => CloseAsync(context)).AvoidUnobserved();

    async Task CloseAsync(BaseContext context)
    {
        if (context.State == PopupState.Closed) return;
        var uncovers = !context.IsOverlay && context.State == PopupState.Visible;
        try
        {
            await RemoveAsync(context);
        }
        finally
        {
            if (uncovers) await UncoverAsync();
        }
    }

    async Task CloseLayer(List<BaseContext> layer) => await Task.WhenAll(layer.ToArray().Select(RemoveAsync));

    async Task RemoveAsync(BaseContext context)
    {
        Forget(context);
        _closing.Add(context);
        try
        {
            await context.CloseAsync();
        }
        finally
        {
            _closing.Remove(context);
        }
    }

    void Forget(BaseContext context)
    {
        if (_disposed) return;
        context.State = PopupState.Closed;
        fader.Hide();
        LayerOf(context).Remove(context);
        DimBelowTopmost();
        observer.RemoveOpenedPopup(context.ControllerInternal.PopupName);
    }

    void DimBelowTopmost()
    {
        if (_overlays.LastOrDefault() is { } overlay) fader.DimBelow(overlay.ControllerInternal.BaseView.Transform);
        else if (_single.Count > 0) fader.DimBelow(placeholder.DefaultLayerPlaceholder);
    }

    List<BaseContext> LayerOf(BaseContext context) => context.IsOverlay ? _overlays : _single;

    /// One transition at a time, in the order in which they were asked for; nothing can be pressed meanwhile.
    async Task InTurn(Func<Task> transition)
    {
        if (_busy)
        {
            var turn = new TaskCompletionSource();
            _turns.Enqueue(turn);
            await turn.Task;
        }
        if (_disposed) throw new OperationCanceledException("The popups' scene has ended.");
        _busy = true;
        try
        {
            using (blocker.ExecuteModal()) await transition();
        }
        finally
        {
            if (_turns.TryDequeue(out var next)) next.SetResult();
            else _busy = false;
        }
    }
}
