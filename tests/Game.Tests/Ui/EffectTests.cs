/*
 * Checks on-screen effects by driving a game loop by hand: a test creates an effect, advances time
 * with Step and reads back positions, opacities or materials. A plain Step() lasts 0.1 s, so a
 * count of steps means tenths of a second unless a length is passed. Time stands still between
 * steps, hence an assertion with no Step before it checks what the call itself has done.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class EffectTests : LoopTest
{
    static readonly Vector3 Lantern = new(0, -800, 0), Window = new(300, 500, 0);

    /// <summary>
    /// A projectile with none of the spark's child objects, so that the end of a shot is seen to
    /// depend on the component alone.
    /// </summary>
    readonly Template _plain = new TemplateOf(() => new SceneObject("Plain").With<TweenedProjectile>());

    [Fact]
    public void A_spark_arrives_at_its_window_and_is_gone_a_second_later()
    {
        var spark = new SparkProjectileTemplate().Instantiate<TweenedProjectile>();
        var arrival = spark.FireAsync(Lantern, Window, null, null, 0.3f);
        Step(3);
        Assert.False(arrival.IsCompleted);
        Step();
        Assert.True(arrival.IsCompleted);
        Assert.Equal(Window, spark.Transform.Find("Impact")!.Position);
        Step(9);
        Assert.True(spark != null);
        Step(3);
        // The variable still holds its reference. The comparison is true because a destroyed
        // engine object counts as equal to null.
        Assert.True(spark == null);
    }

    [Fact]
    public void Nobody_waits_for_ever_for_a_shot()
    {
        var unseen = _plain.Instantiate<TweenedProjectile>().FireAsync(Lantern, Window, null, null, 0);
        Step(2);
        Assert.True(unseen.IsCompleted);

        var lost = _plain.Instantiate<TweenedProjectile>();
        var arrival = lost.FireAsync(Lantern, Window, null, null, 5);
        Step(2);
        Assert.False(arrival.IsCompleted);
        // With 4.8 s of flight left and no Step afterwards, the destruction itself has to complete
        // the task, or a caller awaiting it would hang.
        EngineObject.DestroyImmediate(lost.Object);
        Assert.True(arrival.IsCompleted);

        var hidden = new SceneObject("Hidden");
        hidden.SetActive(false);
        Assert.True(_plain.Instantiate<TweenedProjectile>(hidden.Transform).FireAsync(Lantern, Window, null, null, 5).IsCompleted);
    }

    [Fact]
    public void A_spark_follows_a_window_that_moves()
    {
        var window = new SceneObject("Window").Transform;
        var spark = new SparkProjectileTemplate().Instantiate<TweenedProjectile>();
        spark.Fire(Lantern, window, null, null, 0.3f);
        Step(2);
        // Moved 0.2 s into a flight of 0.3 s: the impact lands here only if the target is read
        // during the flight, not just when firing.
        window.Position = Window;
        Step(2);
        Assert.Equal(Window, spark.Transform.Find("Impact")!.Position);
    }

    [Fact]
    public void A_lead_in_appears_letter_by_letter_and_blanks_take_no_time()
    {
        var line = SceneObject.WithRect("Line").Sized(1000, 100);
        var text = line.Add<Text>();
        var animation = line.Add<LeadInTextAnimation>(it => it.SecondsPerCharacter = 0.2f);
        animation.SetText("So it is");
        // One sign per visible glyph, taken from the alpha of its first vertex: '.' for hidden,
        // '#' for opaque, '+' for in between. Blanks are not visible and give no sign.
        string Opacities() => string.Concat(text.Layout.Glyphs.ToArray().Where(glyph => glyph.Visible)
            .Select(glyph => text.Mesh.GetVertex(glyph.FirstVertex).Color.A switch { 0 => '.', 255 => '#', _ => '+' }));

        Assert.Equal("######", Opacities());
        animation.Animate();
        Assert.Equal("......", Opacities());
        // 0.5 s at 0.2 s a letter makes two and a half letters. The half one is the "i" after the
        // blank, so the blank has used up no time.
        Step(5);
        Assert.Equal("##+...", Opacities());
        // After 1.3 s the six letters are done, as they need 1.2 s. With the two blanks counted it
        // would take 1.6 s.
        Step(8);
        Assert.Equal("######", Opacities());
        animation.SetAllCharactersAsInvisible();
        Assert.Equal("......", Opacities());
        animation.SetText("Whole at once");
        Assert.DoesNotContain('.', Opacities());
    }

    [Fact]
    public void Lightning_wanders_most_in_its_middle_and_vanishes()
    {
        var bolt = new LightningTemplate().Instantiate<Lightning>();
        bolt.Fire(Lantern, Window, 0.55f);
        var line = bolt.LineRenderer;
        Step(3, 0.15f);
        Assert.Equal((Lantern, Window), (line.GetPoint(0), line.GetPoint(line.PointCount - 1)));
        // A straight bolt from X 0 to X 300 would pass 150 halfway, so any other value here is
        // noise, and the next line bounds it.
        Assert.NotEqual(150, line.GetPoint(5).X);
        Assert.True(MathF.Abs(line.GetPoint(5).X - 150) <= 3 * bolt.NoiseWidth / 2);
        Step(1, 0.15f);
        Assert.True(bolt == null);
    }

    [Fact]
    public void A_sheen_begins_anew_each_time_it_is_switched_on_and_leaves_nothing_behind()
    {
        var image = SceneObject.WithRect("Button").Add<Image>();
        var sheen = image.Object.Add<ImageSheenDriver>();
        float Progress() => image.Material.GetFloat("_SheenProgress");
        sheen.SetActive(true);
        var shining = image.Material;
        Step(5, 0.1f);
        Assert.InRange(Progress(), 0.3f, 0.7f);
        sheen.SetActive(true);
        Assert.Equal(0, Progress());
        Step(5, 0.1f);
        sheen.SetActive(false);
        Assert.Equal(Material.Default, image.Material);
        sheen.SetActive(true);
        Assert.Equal((shining, 0), (image.Material, Progress()));
        // At 1.6 s the progress is low again, which shows that the sheen repeats and does not halt
        // at its end.
        Step(16, 0.1f);
        Assert.InRange(Progress(), 0.01f, 0.3f);
    }
}
