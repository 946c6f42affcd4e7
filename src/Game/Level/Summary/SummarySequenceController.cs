using KestovarWords.Engine;

namespace KestovarWords.Level;

/// Runs the steps of a summary. They overlap: each says when the next one may begin, and separately when it is over itself.
public sealed class SummarySequenceController
{
    readonly List<BaseSummarySequenceItem> _items = [], _running = [];

    /// The step that the next one waits for.
    BaseSummarySequenceItem? _latest;

    bool _isSkipping;
    Action? _onComplete;

    public void Add(BaseSummarySequenceItem item)
    {
        item.NextRequested += OnNextRequested;
        item.Completed += OnCompleted;
        _items.Add(item);
    }

    public void Run(Action? onComplete)
    {
        (_onComplete, _isSkipping) = (onComplete, false);
        RunNext();
    }

    /// Takes all steps to their end within the call, except those that have to be waited for.
    public void Skip()
    {
        _isSkipping = true;
        // Steps leave the list while they are skipped.
        foreach (var item in _running.ToArray()) item.Skip();
        // One that is over may still keep the next one waiting.
        if (_latest is { } latest && !_running.Contains(latest)) latest.RequestNextNow();
    }

    void RunNext()
    {
        _latest = null;
        if (_items.Count == 0)
        {
            CheckCompletion();
            return;
        }
        var item = _latest = _items[0];
        _items.RemoveAt(0);
        _running.Add(item);
        if (_isSkipping) item.Skip();
        else item.Run();
    }

    void OnNextRequested(BaseSummarySequenceItem item)
    {
        item.NextRequested -= OnNextRequested;
        RunNext();
    }

    void OnCompleted(BaseSummarySequenceItem item)
    {
        item.Completed -= OnCompleted;
        _running.Remove(item);
        CheckCompletion();
    }

    void CheckCompletion()
    {
        if (_items.Count > 0 || _running.Count > 0) return;
        var onComplete = _onComplete;
        _onComplete = null;
        onComplete?.Invoke();
    }
}

/// One thing that a summary tells. It waits no longer than what it shows exists.
public abstract class BaseSummarySequenceItem(Component shown)
{
    Tween? _nextRequestSequence;

    public event Action<BaseSummarySequenceItem>? NextRequested;
    public event Action<BaseSummarySequenceItem>? Completed;

    /// Whether the player has seen the step begin.
    public bool IsRunning { get; private set; }

    public void Run()
    {
        IsRunning = true;
        OnRun();
    }

    public void Skip()
    {
        StopReqestNextAfterDelay();
        OnSkip();
    }

    public void RequestNextNow()
    {
        StopReqestNextAfterDelay();
        OnNextRequested();
    }

    protected abstract void OnRun();

    /// Leaves everything as if the step had been seen. The summary itself takes what was shown from the screen.
    protected virtual void OnSkip()
    {
        OnNextRequested();
        OnCompleted();
    }

    protected void RequestNextAfterDelay(float seconds)
    {
        if (seconds > 0) _nextRequestSequence = Tweens.Wait(seconds, OnNextRequested, shown);
        else OnNextRequested();
    }

    protected void StopReqestNextAfterDelay() => _nextRequestSequence?.Cancel();

    protected virtual void OnCompleted() => Completed?.Invoke(this);

    protected virtual void OnNextRequested() => NextRequested?.Invoke(this);
}

/// A step that is over as soon as it lets the next one begin.
public abstract class BriefSummarySequenceItem(Component shown) : BaseSummarySequenceItem(shown)
{
    protected override void OnNextRequested()
    {
        base.OnNextRequested();
        OnCompleted();
    }
}
