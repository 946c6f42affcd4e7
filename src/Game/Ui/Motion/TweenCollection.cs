/*
 * Gathers tweens in a list and counts their ends, so that one shared action runs after the last.
 * SetOnComplete hooks each tween to the counter; natural completion and Cancel both empty the
 * list, so the collection can be filled again.
 */
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Tweens with one common end. Set the completion after the last tween is added: later ones don't count.
public sealed class TweenCollection : List<Tween>
{
    Action? _onComplete;
    int _completedTweenCount;

    public TweenCollection() { }

    public TweenCollection(params IEnumerable<Tween> tweens) : base(tweens) { }

    public void AddTween(Tween tween) => Add(tween);

    public TweenCollection SetDelay(float delay)
    {
        foreach (var tween in this) tween.Delay = delay;
        return this;
    }

    public TweenCollection SetEase(Ease ease)
    {
        foreach (var tween in this) tween.SetEase(ease);
        return this;
    }

    /// <summary>
    /// Replaces any completion a tween already had. On an empty list it only stores the action.
    /// </summary>
    public TweenCollection SetOnComplete(Action? action)
    {
        _onComplete = action;
        foreach (var tween in this) tween.Completed = OnTweenComplete;
        return this;
    }

    public void Cancel(bool runCompletions = false)
    {
        // Completions may add new tweens, which stay.
        var running = ToArray();
        Clear();
        var completes = runCompletions && running.Length > 0 && Array.TrueForAll(running, tween => tween.Completed == OnTweenComplete);
        _completedTweenCount = 0;
        foreach (var tween in running)
        {
            // Unhooked first, or a cancelled tween that runs its completion would reach
            // OnTweenComplete with the list empty, and the shared action could run once per tween.
            if (tween.Completed == OnTweenComplete) tween.Completed = null;
            tween.Cancel(runCompletions);
        }
        if (completes) _onComplete?.Invoke();
    }

    void OnTweenComplete()
    {
        // With three tweens, the first two calls return here and the third goes on.
        if (++_completedTweenCount < Count) return;
        _completedTweenCount = 0;
        // Emptied before the action runs, so tweens the action adds here are kept.
        Clear();
        _onComplete?.Invoke();
    }
}
