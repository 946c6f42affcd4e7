using KestovarWords.Crossword.CircleInput;
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Tests;

/// What the garbage collector interrupts, a player sees.
public class SteadyPlayTests : GameTest
{
    const float Frame = 1 / 60f;

    [Fact]
    public void Neither_thinking_nor_swiping_takes_new_memory()
    {
        Start(GameInputType.CircleInput, Frame).WaitForQuestion();
        Assert.Equal(0, LeastTaken(() => Step(seconds: Frame)));

        var letters = SceneObject.FindAll<InputLetter>().Select(letter => Screen.FromWorld(letter.HitBox.Transform.Position)).ToArray();
        PointerInput.Report(PointerAction.Down, letters[0]);
        var moves = 0;
        Assert.Equal(0, LeastTaken(() =>
        {
            // To and fro, short of the next letter.
            PointerInput.Report(PointerAction.Move, letters[0] + (letters[1] - letters[0]) * (moves++ % 30 / 60f));
            Step(seconds: Frame);
        }));
    }

    /// Bytes taken by the quietest second out of ten: now and then something is saved or happens for the first time.
    static long LeastTaken(Action frame) => Enumerable.Range(0, 10).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 60; i++) frame();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
