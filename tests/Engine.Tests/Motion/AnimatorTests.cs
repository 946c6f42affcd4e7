namespace KestovarWords.Engine.Tests;

public class AnimatorTests : LoopTest
{
    float _alpha;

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
        Assert.True(animator.GetNormalizedTime(0) > 1);
        animator.SetBool("Visible", true);
        Assert.Equal(0, animator.GetNormalizedTime(0));
        Step(2);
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
        Assert.Equal("cut short", told[^1]);
    }
}
