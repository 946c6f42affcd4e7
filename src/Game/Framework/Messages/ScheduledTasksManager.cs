namespace KestovarWords.Framework;

/// Popups, prompts and tutorials that wait for a quiet moment: a screen that is ready runs them one after the other until it is left.
public interface IScheduledTasksManager
{
    /// True if a task has taken over; then nothing more runs.
    Task<bool> Execute();

    void Schedule(Func<Task<bool>> factory);
    void Schedule(Func<Task> factory, bool result = false);

    /// For news that comes while a screen is open: it follows what the screen still runs, or runs at once.
    void ScheduleSoon(Func<Task<bool>> factory);

    /// The player has gone on: nothing more of what waits begins. Whoever still has news schedules it again.
    void Stop();
}

public sealed class ScheduledTasksManager : IScheduledTasksManager
{
    /// Each time the player goes on there is a new one: a task that still runs then finds nobody behind it.
    Queue<Func<Task<bool>>> _tasks = [];

    Queue<Func<Task<bool>>>? _running;

    public async Task<bool> Execute()
    {
        var tasks = _running = _tasks;
        try
        {
            while (tasks.TryDequeue(out var start))
            {
                if (!await start()) continue;
                tasks.Clear();
                return true;
            }
            return false;
        }
        finally
        {
            if (_running == tasks) _running = null;
        }
    }

    public void Schedule(Func<Task<bool>> factory) => _tasks.Enqueue(factory);

    public void Schedule(Func<Task> factory, bool result = false) => _tasks.Enqueue(async () =>
    {
        await factory();
        return result;
    });

    public void ScheduleSoon(Func<Task<bool>> factory)
    {
        Schedule(factory);
        if (_running != _tasks) Execute().AvoidUnobserved();
    }

    public void Stop()
    {
        _tasks.Clear();
        _tasks = [];
    }
}
