namespace KestovarWords.Framework;

/// Popups, prompts and tutorials that wait for a quiet moment: a screen that is ready runs them one after the other.
public interface IScheduledTasksManager
{
    /// True if a task has taken over; then nothing more runs.
    Task<bool> Execute();

    void Schedule(Func<Task<bool>> factory);
    void Schedule(Func<Task> factory, bool result = false);
}

public sealed class ScheduledTasksManager : IScheduledTasksManager
{
    readonly Queue<Func<Task<bool>>> _tasks = [];

    public async Task<bool> Execute()
    {
        while (_tasks.TryDequeue(out var start))
        {
            if (!await start()) continue;
            _tasks.Clear();
            return true;
        }
        return false;
    }

    public void Schedule(Func<Task<bool>> factory) => _tasks.Enqueue(factory);

    public void Schedule(Func<Task> factory, bool result = false) => _tasks.Enqueue(async () =>
    {
        await factory();
        return result;
    });
}
