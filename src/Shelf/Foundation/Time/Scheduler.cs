using System.Collections;
using KestovarWords.Engine;

namespace KestovarWords;

/// Named one-shot timers that fire at a time of the game's clock.
public interface IScheduler
{
    Dictionary<string, DateTime> ScheduledTasks { get; }

    /// A time in the past fires at once and leaves an earlier timer of the name running; any other replaces it.
    void Schedule(string name, DateTime fireTime, Action onFire);

    void UnscheduleAll();
    void Unschedule(string name);
}

public sealed class Scheduler : Component, IScheduler
{
    readonly Dictionary<string, (Routine Routine, DateTime FireTime)> _tasks = [];

    public Dictionary<string, DateTime> ScheduledTasks => _tasks.ToDictionary(task => task.Key, task => task.Value.FireTime);

    public void Schedule(string name, DateTime fireTime, Action onFire)
    {
        var wait = fireTime - SystemTime.Now;
        if (wait < TimeSpan.Zero)
        {
            onFire();
            return;
        }
        Unschedule(name);
        _tasks[name] = (StartRoutine(Fire()), fireTime);

        IEnumerator Fire()
        {
            yield return new WaitRealSeconds((float)wait.TotalSeconds);
            _tasks.Remove(name);
            onFire();
        }
    }

    public void Unschedule(string name)
    {
        if (_tasks.Remove(name, out var task)) StopRoutine(task.Routine);
    }

    public void UnscheduleAll()
    {
        StopAllRoutines();
        _tasks.Clear();
    }
}
