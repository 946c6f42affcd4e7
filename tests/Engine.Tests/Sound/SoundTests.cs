/*
 * Tests sound by what reaches the output and by what a source reports. The first two tests play
 * through a Recording, stop it with Hear and then measure the samples. The third steps the loop by
 * itself and looks at the source's time. Each test makes its Recording before any source plays,
 * because the constructor chooses the audio output.
 */
namespace KestovarWords.Engine.Tests;

public class SoundTests : LoopTest
{
    /// <summary>
    /// In hertz. A clip of 0.3 seconds holds 0.3 * 200 = 60 whole waves, so its end leads smoothly
    /// into its start.
    /// </summary>
    const double Pitch = 200;

    [Fact]
    public void Tracks_started_in_one_frame_are_heard_together_and_go_round_without_a_seam()
    {
        using var recording = new Recording(Loop);
        // Each track sounds on its own side, and a loop of whole waves shows every seam.
        var left = Source(Recording.Clip(0.3, time => (Wave(time), 0)));
        var right = Source(Recording.Clip(0.3, time => (0, Wave(time))));
        left.Loop = right.Loop = true;
        left.Play();
        right.Play();
        recording.Play(1);
        left.Stop();
        right.Stop();
        // Recording goes on after the stop, so that a click at the end would be in the samples
        // too.
        recording.Play(0.1);

        var heard = recording.Hear();

        Assert.Equal(heard.Left, heard.Right);
        // More than the clip once; how much of the second is heard depends on what else the machine does.
        Assert.True(heard.Left.Count(sample => sample != 0) > 0.35 * Recording.Rate);
        Assert.InRange(heard.Left.Max(), 0.49, 0.51);
        // Neither a seam nor the end clicks: no step is steeper than the wave itself.
        Assert.InRange(LargestStep(heard.Left), 0, 0.5 * 2 * Math.PI * Pitch / Recording.Rate * 1.1);
    }

    [Fact]
    public void The_volumes_of_a_source_its_group_and_the_group_above_count_together()
    {
        using var recording = new Recording(Loop);
        var mixer = new AudioMixer();
        var all = mixer.Add("All");
        var source = Source(Recording.Clip(1, time => (Wave(time), Wave(time))));
        source.Volume = 0.5f;
        source.Group = mixer.Add("Music", all);
        // About -6.02 decibels halve the sound. With the wave's height of 0.5 and the source's
        // volume of 0.5 this gives 0.5 * 0.5 * 0.5 = 0.125.
        mixer.SetVolume("All", -6.0206f);
        source.Play();
        recording.Play(0.3);
        mixer.SetVolume("Music", -80);
        recording.Play(0.3);

        var (heard, _) = recording.Hear();

        Assert.Equal(0.125, heard.Max(), 0.002);
        Assert.Equal(0, heard[^1000..].Max());
    }

    [Fact]
    public void A_sound_lasts_as_long_as_its_clip_and_waits_while_nobody_sees_the_game()
    {
        using var recording = new Recording(Loop);
        var source = Source(Recording.Clip(1, time => (Wave(time), 0)));
        source.Pitch = 2;
        source.Play();
        // Two steps at double pitch cover 0.4 seconds of the clip. Two more reach 0.8, and the
        // last two pass its end at 1.
        Step(2);
        Assert.Equal(0.4f, source.Time, 0.001f);

        Loop.SetPaused(true);
        Step(20);
        Loop.SetPaused(false);
        Assert.Equal(0.4f, source.Time, 0.001f);

        Step(2);
        Assert.True(source.IsPlaying);
        Step(2);
        Assert.False(source.IsPlaying);
    }

    static AudioSource Source(AudioClip clip)
    {
        var source = new SceneObject("Source").Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    static double Wave(double time) => 0.5 * Math.Sin(2 * Math.PI * Pitch * time);

    /// <summary>
    /// Compares each sample with the next, so it needs at least two. The wave itself climbs at most
    /// 0.5 * 2π * 200 / 48000, about 0.013, in one frame.
    /// </summary>
    static double LargestStep(float[] samples) => samples.Zip(samples.Skip(1), (a, b) => Math.Abs(a - b)).Max();
}
