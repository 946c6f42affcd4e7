/*
 * Runs a tutorial from an event to its record: TryExecute checks whether it may start, Execute
 * shows the steps through a controller and then stores the name. Subclasses supply the name, the
 * steps and the conditions, and subscribe with WaitFor in their constructors.
 */
using KestovarWords.Framework;

namespace KestovarWords.Tutorials;

/// Shows its steps once in a player's life.
public abstract class TutorialBase(IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand) : ITutorial
{
    /// Until it is over nobody starts it a second time.
    bool _isRunning;

    public abstract string TutorialName { get; }

    public virtual bool IsCompleted => progress.CompletedTutorialNames.Contains(TutorialName);

    public bool IsAvailable => !IsCompleted && !IsBlocked;

    public virtual bool IsBlocked => false;

    protected abstract IReadOnlyList<FtueData> Data { get; }

    public virtual bool CheckEventCondition(IGameEvent? happened) => true;

    public async Task<bool> TryExecute(IGameEvent? happened, CancellationToken token)
    {
        // The condition comes last, because a subclass may store state in it that a running
        // tutorial still needs.
        if (_isRunning || !IsAvailable || !CheckEventCondition(happened)) return false;
        _isRunning = true;
        try
        {
            await Execute(token);
            return true;
        }
        finally
        {
            // Also after a cancellation or an error, so that a later event can try again.
            _isRunning = false;
        }
    }

    public virtual async Task Execute(CancellationToken token)
    {
        // Without steps nothing is recorded.
        if (!await ShowSteps(token)) return;
        if (!progress.CompletedTutorialNames.Contains(TutorialName))
            using (var bridge = progress.GetUpdateBridge())
                (bridge.Data.CompletedTutorials ??= []).Add(TutorialName);
        OnCompleted();
    }

    /// False if there was nothing to show.
    protected async Task<bool> ShowSteps(CancellationToken token)
    {
        if (Data is not { Count: > 0 } steps) return false;
        using var sequence = createControllerCommand.Execute<IMultiStepFtueController, MultiStepFtueParameters>(new MultiStepFtueParameters(steps));
        // The result itself isn't used: closing the popup is enough to count as shown.
        await sequence.GetResultAsync(token);
        return true;
    }

    protected virtual void OnCompleted() { }

    /// What is finished for good doesn't wait any more.
    protected void WaitFor<TEvent>(IFtueExecutor executor) where TEvent : IGameEvent
    {
        if (!IsCompleted) executor.SubscribeTutorial(typeof(TEvent), this);
    }
}
