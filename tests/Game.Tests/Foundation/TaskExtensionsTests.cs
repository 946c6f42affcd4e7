/*
 * Checks the helpers that put a limit on waiting for a task, and the one that runs steps in a row.
 * The waits use a TaskCompletionSource that is never completed, so only the token or the timeout
 * can end them.
 */
namespace KestovarWords.Tests;

public class TaskExtensionsTests
{
    [Fact]
    public async Task A_cancelled_token_ends_the_wait_but_a_finished_task_always_wins()
    {
        using var source = new CancellationTokenSource();
        var endless = new TaskCompletionSource<int>();
        var safe = endless.Task.WithFastCancellationSafe(source.Token, cancelValue: 7);
        var strict = endless.Task.WithFastCancellation(source.Token);
        // Both waits are already pending here. The safe one then yields its cancelValue of 7, and
        // the strict one throws.
        await source.CancelAsync();
        Assert.Equal(7, await safe);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => strict);
        // The token is cancelled by now, yet a result that is already there comes first.
        Assert.Equal(3, await Task.FromResult(3).WithFastCancellation(source.Token));
    }

    [Fact]
    public async Task A_timeout_fails_the_wait()
    {
        var endless = new TaskCompletionSource<int>().Task;
        await Assert.ThrowsAsync<TimeoutException>(() => endless.WithTimeout(TimeSpan.FromMilliseconds(10), CancellationToken.None));
        // A timeout of zero is refused as an argument and not treated as one that has just run
        // out.
        await Assert.ThrowsAsync<ArgumentOutOfRangeException>(() => endless.WithTimeout(TimeSpan.Zero, CancellationToken.None));
    }

    [Fact]
    public async Task All_steps_run_in_a_row_and_all_errors_surface()
    {
        var ran = new List<int>();
        var run = TaskUtils.RunSequentially(
            async () =>
            {
                // The delay lets the second step overtake if it were started without waiting,
                // which would give 2 before 1.
                await Task.Delay(5);
                ran.Add(1);
                throw new InvalidOperationException("first");
            },
            () =>
            {
                ran.Add(2);
                return Task.CompletedTask;
            });
        // The error of the first step must not stop the second; it is kept until the end and then
        // thrown inside an AggregateException.
        var error = await Assert.ThrowsAsync<AggregateException>(() => run);
        Assert.Equal("first", Assert.Single(error.InnerExceptions).Message);
        Assert.Equal([1, 2], ran);
    }
}
