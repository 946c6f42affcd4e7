namespace KestovarWords.Framework;

/// Popups, prompts and tutorials that wait for a quiet moment: a screen that is ready runs them one after the other.
public interface IScheduledTasksManager
{
    /// True if a task has taken over; then nothing more runs.
    Task<bool> Execute();

    void Schedule(Func<Task<bool>> factory);
    void Schedule(Func<Task> factory, bool result = false);

    /// For news that comes while a screen is open: it follows what the screen still runs, or runs at once.
    void ScheduleSoon(Func<Task<bool>> factory);
}

public sealed class ScheduledTasksManager : IScheduledTasksManager
{
    readonly Queue<Func<Task<bool>>> _tasks = [];
    int _running;

    public async Task<bool> Execute()
    {
        _running++;
        try
        {
            while (_tasks.TryDequeue(out var start))
            {
                if (!await start()) continue;
                _tasks.Clear();
                return true;
            }
            return false;
        }
        finally
        {
            _running--;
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
        if (_running == 0) Execute().AvoidUnobserved();
    }
}
