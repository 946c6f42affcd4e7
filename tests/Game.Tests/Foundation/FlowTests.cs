/*
 * Checks how a Flow treats its steps: they run in the order they were added, a
 * FlowCanceledException ends the run silently, and another error reaches the caller of Run.
 */
namespace KestovarWords.Tests;

public class FlowTests
{
    [Fact]
    public async Task Steps_run_in_order_until_one_ends_the_flow_quietly()
    {
        var ran = new List<string>();
        // The inner flow absorbs its own FlowCanceledException, so the outer one still goes on to
        // "two"; only the throw in an outer step keeps "never" from running.
        var flow = new Flow(CancellationToken.None)
            .WithFlow(new Flow(CancellationToken.None).WithVoid(() => ran.Add("one")).WithVoid(() => throw new FlowCanceledException("enough of this")))
            .WithTask(async () =>
            {
                await Task.Yield();
                ran.Add("two");
            })
            .WithTask(() => throw new FlowCanceledException("enough"))
            .WithVoid(() => ran.Add("never"));
        await flow.Run();
        Assert.Equal(["one", "two"], ran);
    }

    [Fact]
    public async Task A_step_that_fails_ends_the_run_with_its_error()
    {
        var flow = new Flow(CancellationToken.None).WithVoid(() => throw new InvalidOperationException("broken"));
        await Assert.ThrowsAsync<InvalidOperationException>(flow.Run);
    }
}
