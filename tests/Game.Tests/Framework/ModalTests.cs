/*
 * Runs real modal windows on one ModalView stack and checks which of them is active. MakeWindow
 * builds a window whose short animations report their own end. The test opens two of them, then
 * steps frames until those reports have come in.
 */
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class ModalTests : LoopTest
{
    readonly ModalView _stack = new();
    readonly Transform _layer = new SceneObject("Windows").Transform;

    GenericModal MakeWindow(string name)
    {
        var window = new SceneObject(name, _layer);
        var content = window.Add<ModalContentAnimator>();
        content.Animator = window.Add<Animator>();
        var layer = content.Animator.AddLayer("Window");
        var rest = layer.AddState("Rest");
        // Each move is a 0.25 second clip that leads at its end to an "After" state, and entering
        // that state calls FinishedAnimating. Without this link nothing here would report the end
        // of a move.
        foreach (var move in new[] { "PopIn", "Hide" })
        {
            var moving = layer.AddState(move, new AnimationClip(move, 0.25f));
            layer.FromAnywhere(moving).On(move);
            moving.To(layer.AddState("After" + move).OnEnter(content.FinishedAnimating)).AtEnd();
        }
        var modal = window.Add<GenericModal>(it => it.Animator = content);
        modal.InitializeWrapper(_stack.DismissByUserRequest);
        return modal;
    }

    [Fact]
    public void The_topmost_window_shows_and_the_one_below_returns()
    {
        var (a, b) = (MakeWindow("A"), MakeWindow("B"));
        _stack.Open(a.Wrapper!);
        _stack.Open(b.Wrapper!);
        Step(4);
        Assert.Equal((false, true), (a.Object.Active, b.Object.Active));
        // Asking for it again changes nothing for the one below.
        _stack.Open(b.Wrapper!);
        // A blocked Dismiss must leave both windows on the stack, so the later Dismiss with a
        // callback is the one that counts.
        b.BlockDismiss = true;
        b.Dismiss();
        Assert.Equal(2, _stack.NumberOfModalsOnStack);
        b.BlockDismiss = false;
        var dismissed = false;
        b.Dismiss(() => dismissed = true);
        Step(4);
        Assert.Equal((true, false, true), (a.Object.Active, b.Object.Active, dismissed));
        Assert.Equal((true, GenericModal.ModalDisplayState.Inactive), (a.IsShowing, b.DisplayState));
    }
}
