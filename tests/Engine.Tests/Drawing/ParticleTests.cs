/*
 * Runs particle systems in steps of fixed length and checks how many particles live and where they
 * are. Make adds a system to the test's object, applies the given settings and plays it. PlacesOf
 * finds the particles again in the mesh, where each has four corners. The expected numbers rest on
 * a default step of a tenth of a second.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

public class ParticleTests : LoopTest
{
    readonly SceneObject _object;

    public ParticleTests() => _object = new SceneObject("Sparks");

    ParticleSystem Make(Action<ParticleSystem> setUp)
    {
        var particles = _object.Add<ParticleSystem>(it =>
        {
            it.Sprite = new Sprite("Dot", Texture.White);
            setUp(it);
        });
        particles.Play();
        return particles;
    }

    /// Middles of the living particles, the oldest first.
    static List<Vector2> PlacesOf(ParticleSystem particles) =>
        [.. particles.CurrentMesh().Vertices.ToArray().Chunk(4).Select(corners => new Vector2(corners.Average(it => it.Position.X), corners.Average(it => it.Position.Y)))];

    [Fact]
    public void Each_particle_walks_the_whole_path_in_its_lifetime()
    {
        foreach (var place in new Vector3[] { new(0, 0, 0), new(0, 4, 0), new(6, 4, 0) }) new SceneObject("Node", _object.Transform).Transform.LocalPosition = place;
        var path = _object.Add<ParticlePath>();
        Assert.Equal(10, path.Length);
        var particles = Make(it => (it.Rate, it.Duration, it.StartLifetime) = (10, 2, path.Length / 5));
        Step(20);
        Assert.Equal(20, particles.ParticleCount);
        var places = PlacesOf(particles);
        // The path is 10 long and takes 2 seconds, so a particle goes 0.5 a step. The oldest is 19
        // steps old and has come 9.5: up 4, then 5.5 to the right.
        Assert.Equal((5.5f, 4), (MathF.Round(places[0].X, 1), places[0].Y));
        // Four births apart means 0.4 seconds, which is 2 along the path.
        Assert.Equal(2, places[15].Y - places[19].Y, 3);
        Assert.False(particles.IsPlaying);
        Step(19);
        Assert.Equal(1, particles.ParticleCount);
        Step(2);
        Assert.Equal(0, particles.ParticleCount);
    }

    [Fact]
    public void A_new_rate_counts_from_now_on()
    {
        var particles = Make(it => (it.Rate, it.Loops, it.StartLifetime) = (1, true, 1000));
        Step(100);
        particles.Rate = 20;
        Step(10);
        particles.Rate = 1;
        Step(100);
        // Ten seconds at 1, one second at 20 and ten seconds at 1. Applying a new rate to time
        // already gone would give other counts.
        Assert.Equal(10 + 20 + 10, particles.ParticleCount);
    }

    [Fact]
    public void Sparks_stay_behind_along_the_way_of_a_flying_thing()
    {
        var particles = Make(it => (it.SimulatesInWorld, it.Rate, it.StartSpeed, it.Loops) = (true, 40, 0, true));
        _object.Transform.Position = new Vector3(100, 0, 0);
        Step();
        // The object jumps by 100 within one step, and the four particles born in it are spread
        // along the way instead of sitting at its end.
        Assert.Equal([25, 50, 75, 100], PlacesOf(particles).Select(place => MathF.Round(place.X)));
        particles.EmissionEnabled = false;
        Step();
        particles.EmissionEnabled = true;
        Step();
        // Four from the first step, none while emission was off and four from the last.
        Assert.Equal(8, particles.ParticleCount);
        _object.SetActive(false);
        Assert.Equal(0, particles.ParticleCount);
    }

    [Fact]
    public void A_burst_appears_at_once_after_the_delay_and_falls()
    {
        var particles = Make(it =>
        {
            (it.Burst, it.Rate, it.StartDelay, it.StartSpeed, it.Direction) = (3, 0, 0.15f, 100, 90);
            it.Gravity = new Vector2(0, -1000);
        });
        Step();
        // Only 0.1 of the 0.15 seconds of delay have passed.
        Assert.Equal(0, particles.ParticleCount);
        Step(2);
        Assert.Equal(3, particles.ParticleCount);
        Step(2);
        // Even thrown straight up at 100, a particle under this gravity is back at its start after
        // 0.2 seconds, and by now about 0.35 have passed.
        Assert.All(PlacesOf(particles), place => Assert.True(place.Y < 0));
    }
}
