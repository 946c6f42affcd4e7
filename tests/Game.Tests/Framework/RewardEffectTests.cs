/*
 * Tests the effects that show a reward, the clip animations behind them and a settings toggle.
 * Effects are started on objects built in the test, and Step moves time on until their tasks or
 * callbacks report an end. Several tests look at the state before the first step as well, because
 * some results must be there at once. The counter at X = 10 is the target that the coins fly to.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class RewardEffectTests : LoopTest
{
    readonly Transform _counter;

    public RewardEffectTests()
    {
        _counter = new SceneObject("Counter").Transform;
        _counter.Position = new Vector3(10, 0, 0);
    }

    static ParticleSystem MakeCoins(int nodes)
    {
        var coins = new SceneObject("Coins");
        for (var i = 0; i < nodes; i++) _ = new SceneObject("Node", coins.Transform);
        coins.Add<ParticlePath>();
        // Ten coins a second for 2 seconds, flying at speed 5. Over the 10 units to the counter a
        // coin takes 2 seconds.
        return coins.Add<ParticleSystem>(it => (it.Rate, it.Duration, it.StartSpeed) = (10, 2, 5));
    }

    [Fact]
    public void The_counter_learns_when_the_first_coin_arrives_and_how_long_the_others_take()
    {
        var coins = MakeCoins(nodes: 3);
        var effect = coins.Object.Add<FlyingRewardEffect>(it => (it.FlyingParticleSystem, it.TargetTransform) = (coins, _counter));
        effect.PathCurveY = AnimationCurve.Constant(7);
        effect.Hide();
        var replaced = effect.PlayAsync();
        Step(10);
        // Playing again ends the first wait with 0 and starts a new shower.
        var arrival = effect.PlayAsync();
        Assert.Equal(0, ResultOf(replaced));
        // The three nodes are spread evenly from the coins at 0 to the counter at 10, which puts
        // the middle one at 5.
        Assert.Equal([0, 5, 10], coins.Transform.Children.Select(node => node.Position.X));
        Step(20);
        Assert.False(arrival.IsCompleted);
        Step(2);
        // The result is the time from the first arrival to the last: 2 seconds of coins less one
        // gap of 0.1 seconds.
        Assert.Equal(1.9f, ResultOf(arrival), 3);
        Assert.True(coins.ParticleCount > 0);
        // The end of the first shower isn't that of the second.
        Step(10);
        Assert.True(coins.Object.Active);
        Step(10);
        Assert.False(coins.Object.Active);
    }

    [Fact]
    public void An_effect_that_fails_keeps_nobody_waiting()
    {
        var coins = MakeCoins(nodes: 0);
        var effect = new SceneObject("Effect").Add<FlyingRewardEffect>(it => it.FlyingParticleSystem = coins);
        // There are neither nodes nor a target here, and the task still completes with 0 before
        // any frame has run.
        Assert.Equal(0, ResultOf(effect.PlayAsync()));
    }

    [Fact]
    public void A_clip_tells_its_end_even_if_its_object_is_hidden_and_a_cancelled_wait_ends_at_once()
    {
        var title = new SceneObject("Title");
        var player = title.Add<ClipPlayer>().Add(new AnimationClip("Show", 0.5f)).Add(new AnimationClip("Hide", 0.2f));
        var animation = title.Add<SimpleAnimation>(it => it.Animation = player);
        var ends = 0;
        animation.PlayCompleted += () => ends++;
        using var cancel = new CancellationTokenSource();
        var wait = animation.PlayAsync("Hide", cancel.Token);
        animation.Hide();
        // Cancelling ends the wait and not the clip: the task completes successfully instead of as
        // cancelled, and the 0.2 second clip plays on to its end.
        cancel.Cancel();
        Step();
        Assert.True(wait.IsCompletedSuccessfully);
        Assert.True(animation.IsPlaying);
        Step(2);
        Assert.Equal((1, false), (ends, animation.IsPlaying));
        animation.Play();
        // Play without a name takes the 0.5 second "Show" clip, which still runs after four frames
        // and has ended after six.
        Step(4);
        Assert.True(animation.IsPlaying);
        Step(2);
        Assert.Equal((2, false), (ends, animation.IsPlaying));
        animation.Play();
        // A clip whose object is destroyed on the way never tells its end, so the count stays at
        // 2.
        EngineObject.DestroyImmediate(title);
        Step(6);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void Whoever_skips_a_movement_sees_at_once_what_it_leads_to()
    {
        var title = new SceneObject("Title");
        var (player, text, skip, ends) = (title.Add<ClipPlayer>(), title.Add<Text>(), new AnimationClip("Skip", 0.2f), 0);
        title.Add<UIFlyingMetaRewardEffect>(it => (it.Text, it.Animation) = (text, player)).PlaySkip(skip, 12345, () => ends++);
        Assert.Equal("12,345", text.Content);
        // This starts on the same player while the first skip still runs. Both callbacks must
        // come, hence the 2 below.
        title.Add<SimpleAnimationWithText>(it => (it.Text, it.Animation) = (text, player)).PlaySkipWithText(skip, "Done", () => ends++);
        Assert.Equal(("Done", true), (text.Content, player.IsPlaying));
        Step(3);
        Assert.Equal((2, false), (ends, player.IsPlaying));
    }

    [Fact]
    public void A_setting_shows_its_new_state_before_it_is_told()
    {
        var row = SceneObject.WithRect("Music");
        SceneObject on = SceneObject.WithRect("On", row.Transform), off = SceneObject.WithRect("Off", row.Transform);
        var button = row.Add<TarvoButton>();
        var toggle = row.Add<SettingsToggleButton>(it => (it.TarvoButton, it.ToggledState, it.UnToggledState, it.Icon) = (button, on, off, row.Add<Image>()));
        var told = new List<(bool, bool, bool)>();
        // The callback notes which picture is active at the moment it is called. If the toggle
        // told first and redrew later, the first entry would be (true, false, true).
        toggle.Initialize(toggled => told.Add((toggled, on.Active, off.Active)), toggled: false);
        for (var i = 0; i < 2; i++) button.OnPointerClick(new PointerEvent());
        Assert.Equal([(true, true, false), (false, false, true)], told);
    }
}
