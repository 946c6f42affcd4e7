/*
 * Lets callers register work before or after a synchronisation by SyncActionId, or as a function
 * that returns a Task. The overloads differ only in how they wrap the work: in the end the service
 * gets it with a text id and its call times, unchanged.
 */
namespace KestovarWords.Data;

/// More ways to add something to a synchronisation.
public static class SpareYieldSyncServiceExtensions
{
    public static void AddPreSyncAction(this IYieldSyncService service, Action<PreSyncContext> action, SyncActionId id, CallTimes times) =>
        service.AddPreSyncAction(action, id.ToString(), times);

    public static void AddPreSyncAction(this IYieldSyncService service, Func<PreSyncContext, Task> task, SyncActionId id, CallTimes times) =>
        service.AddPreSyncAction(new YieldSyncAction<PreSyncContext>(task, id.ToString(), times));

    public static void AddPostSyncAction(this IYieldSyncService service, Action<PostSyncContext> action, string id, CallTimes times) =>
        service.AddPostSyncAction(new YieldSyncAction<PostSyncContext>(action, id, times));

    /// <summary>
    /// Goes on through the overload with a string id, so a string equal to id.ToString() stands for
    /// the same id.
    /// </summary>
    public static void AddPostSyncAction(this IYieldSyncService service, Action<PostSyncContext> action, SyncActionId id, CallTimes times) =>
        service.AddPostSyncAction(action, id.ToString(), times);

    public static void AddPostSyncAction(this IYieldSyncService service, Func<PostSyncContext, Task> task, SyncActionId id, CallTimes times) =>
        service.AddPostSyncAction(new YieldSyncAction<PostSyncContext>(task, id.ToString(), times));
}
