namespace KestovarWords;

/// Makes tasks out of callbacks and lists of steps.
public static class TaskUtils
{
    /// Completes with the first call of the callback, or when the token is cancelled.
    public static Task FromCallback(Action<Action> start, CancellationToken token = default)
    {
        var source = new TaskCompletionSource();
        start(() => source.TrySetResult());
        return source.Task.WithFastCancellationSafe(token);
    }

    public static Task<T?> FromCallback<T>(Action<Action<T>> start, CancellationToken token = default)
    {
        var source = new TaskCompletionSource<T>();
        start(value => source.TrySetResult(value));
        return source.Task.WithFastCancellationSafe(token);
    }

    /// Later steps run even after a failure; all errors surface at the end.
    public static async Task RunSequentially(params Func<Task>[] steps)
    {
        List<Exception>? errors = null;
        foreach (var step in steps)
        {
            try
            {
                await step();
            }
            catch (Exception error)
            {
                (errors ??= []).Add(error);
            }
        }
        if (errors is not null) throw new AggregateException(errors);
    }
}
