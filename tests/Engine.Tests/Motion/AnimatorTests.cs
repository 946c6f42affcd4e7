/*
 * Checks state machines and clip players by stepping tenths of a second and reading the value a
 * clip writes to _alpha. Build makes an animator with two independent layers, while other tests
 * use the shorter AddSwitch and AddShot or a bare ClipPlayer. Setting a parameter changes the
 * state at once, but a clip moves on only in a step.
 */
namespace KestovarWords.Engine.Tests;

public class AnimatorTests : LoopTest
{
    float _alpha;

    /// <summary>
    /// Layer 0 goes back and forth with a bool; layer 1 leaves Rest on a trigger and returns when
    /// its clip of 0.2 seconds is over. The state added first is the one a layer starts in.
    /// </summary>
    Animator Build()
    {
        var animator = new SceneObject("Cell").Add<Animator>();
        var look = animator.AddLayer("Look");
        var hidden = look.AddState("Hidden");
        var shown = look.AddState("Shown", new AnimationClip("Appear", 0.3f).Move(alpha => _alpha = alpha, 0, 1, Ease.Linear));
        hidden.To(shown).If("Visible");
        shown.To(hidden).IfNot("Visible");
        var pulse = animator.AddLayer("Pulse");
        var rest = pulse.AddState("Rest");
        var beat = pulse.AddState("Beat", new AnimationClip("Beat", 0.2f));
        rest.To(beat).On("Pulse");
        beat.To(rest).AtEnd();
        return animator;
    }

    [Fact]
    public void Whoever_sets_a_parameter_can_wait_for_the_state_it_brings()
    {
        var animator = Build();
        Step(2);
        // Hidden has no clip and still counts as over, so waiting for a time above 1 works for it
        // too.
        Assert.True(animator.GetNormalizedTime(0) > 1);
        animator.SetBool("Visible", true);
        // No step lies between, so whoever waits for the new state can't mistake the finished old
        // one for it.
        Assert.Equal(0, animator.GetNormalizedTime(0));
        Step(2);
        // 0.2 of 0.3 seconds gives 0.667. Two more steps pass the end, where the value stays at 1
        // while the time runs on.
        Assert.Equal(0.667f, _alpha, 2);
        Step(2);
        Assert.True(animator.GetNormalizedTime(0) > 1);
        Assert.Equal(1, _alpha);
    }

    [Fact]
    public void A_trigger_plays_once_and_returns()
    {
        var animator = Build();
        animator.SetTrigger("Pulse");
        Assert.Equal("Beat", animator.Layers[1].Current!.Name);
        Step(3);
        Assert.Equal("Rest", animator.Layers[1].Current!.Name);
        Step(3);
        // The trigger is used up by its first transition; left set, it would start Beat again
        // here.
        Assert.Equal("Rest", animator.Layers[1].Current!.Name);
    }

    [Fact]
    public void A_clip_tells_its_events_and_its_end()
    {
        var told = new List<string>();
        var player = new SceneObject("Banner").Add<ClipPlayer>();
        player.Add(new AnimationClip("In", 0.3f).At(0.15f, () => told.Add("half")));
        Assert.True(player.Play(completed: () => told.Add("end")));
        Step(5);
        Assert.Equal(["half", "end"], told);
        player.Play("In", () => told.Add("cut short"));
        player.Object.SetActive(false);
        // Switching the object off calls the completion as well, so whoever waits for the clip
        // isn't left hanging.
        Assert.Equal("cut short", told[^1]);
    }

    [Fact]
    public void A_switch_begins_where_its_off_clip_ends_and_remembers_what_was_set_before()
    {
        // With active false the parameter is set before the animator first wakes, which is the
        // case where the value has to be remembered.
        Animator Make(bool active, bool visible)
        {
            var cell = new SceneObject("Cell");
            cell.SetActive(active);
            var animator = cell.Add<Animator>().AddSwitch("Visible",
                on: new AnimationClip("Show", 0.4f).Keys(alpha => _alpha = alpha, (0, 0), (0.2f, 1.2f, Ease.Linear), (0.4f, 1, Ease.Linear)),
                off: new AnimationClip("Hide", 0.2f).Move(alpha => _alpha = alpha, 1, 0));
            if (visible) animator.SetBool("Visible", true);
            cell.SetActive(true);
            return animator;
        }

        _alpha = 0.5f;
        var hidden = Make(active: true, visible: false);
        // Written without a step: the switch starts at the end of its off clip, where alpha is 0,
        // and so replaces the 0.5 set above.
        Assert.Equal(0, _alpha);
        Assert.True(hidden.GetNormalizedTime(0) > 1);
        var shown = Make(active: false, visible: true);
        Assert.True(shown.GetBool("Visible"));
        Step(3);
        // After 0.3 seconds the clip is halfway between its keys 1.2 at 0.2 and 1 at 0.4.
        Assert.Equal(1.1f, _alpha, 3);
        Step();
        Assert.Equal(1, _alpha, 3);
    }

    [Fact]
    public void A_shot_begins_anew_with_each_trigger()
    {
        var animator = new SceneObject("Cell").Add<Animator>().AddShot("Pulse", new AnimationClip("Pulse", 1).Move(alpha => _alpha = alpha, 0, 10, Ease.Linear));
        animator.SetTrigger("Pulse");
        Step(5);
        Assert.Equal(5, _alpha, 3);
        animator.SetTrigger("Pulse");
        Step();
        // The second trigger comes in the middle of the clip and starts it over: 0.1 seconds give
        // 1, where going on would give 6.
        Assert.Equal(1, _alpha, 3);
    }

    [Fact]
    public void A_loop_makes_its_calls_in_every_round()
    {
        var calls = 0;
        var player = new SceneObject("Lantern").Add<ClipPlayer>();
        player.Add(new AnimationClip("Sway", 0.4f, loops: true).At(0, () => calls++).At(0.25f, () => calls += 10));
        player.Play();
        Step(11);
        // In 1.1 seconds rounds begin at 0, 0.4 and 0.8, and the later call falls at 0.25, 0.65
        // and 1.05. Three ones and three tens make 33, so a missing call shows which kind it was.
        Assert.Equal(33, calls);
        Assert.True(player.IsPlaying);
    }
}
