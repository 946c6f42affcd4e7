using KestovarWords.Engine;

namespace KestovarWords.Level;

/// Runs the steps of a summary. They overlap: each says when the next one may begin, and separately when it is over itself.
public sealed class SummarySequenceController
{
    readonly List<BaseSummarySequenceItem> _items = [], _running = [];
    bool _isSkipping;
    Action? _onComplete;

    public void Add(BaseSummarySequenceItem item)
    {
        item.NextRequested += OnNextRequested;
        item.Completed += OnCompleted;
        _items.Add(item);
    }

    public void Run(Action onComplete)
    {
        (_onComplete, _isSkipping) = (onComplete, false);
        RunNext();
    }

    /// Ends within the call, unless a step waits for something.
    public void Skip()
    {
        _isSkipping = true;
        // Steps leave the list while they are skipped.
        foreach (var item in _running.ToArray()) item.Skip();
        // The next one may still have been waiting for its time.
        while (_items.Count > 0) RunNext();
    }

    void RunNext()
    {
        if (_items.Count == 0) return;
        var item = _items[0];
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
        if (_items.Count == 0 && _running.Count == 0) _onComplete?.Invoke();
    }
}

/// One thing that a summary tells. It waits no longer than what it shows exists.
public abstract class BaseSummarySequenceItem(Component shown)
{
    Tween? _nextRequestSequence;

    public event Action<BaseSummarySequenceItem>? NextRequested;
    public event Action<BaseSummarySequenceItem>? Completed;

    public void Run() => OnRun();

    public void Skip()
    {
        _nextRequestSequence?.Cancel();
        OnSkip();
        RequestNext();
        Complete();
    }

    protected abstract void OnRun();

    /// Leaves everything as if the step had been seen.
    protected virtual void OnSkip() { }

    protected void RequestNextAfterDelay(float seconds) => _nextRequestSequence = Tweens.Wait(seconds, RequestNext, shown);

    protected void RequestNext() => NextRequested?.Invoke(this);

    protected void Complete() => Completed?.Invoke(this);
}
