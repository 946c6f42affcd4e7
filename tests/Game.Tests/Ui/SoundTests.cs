/*
 * Tests music and sound effects in two ways. The first test records the output and looks for known
 * pitches in stretches of it; the others read the state of the audio sources after a number of
 * steps. The first AudioSource of a SoundManager plays the music, and the ones after it are the
 * channels for effects. On and off switches are kept in Preferences, which is why these are opened
 * anew for each test.
 */
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class SoundTests : LoopTest
{
    /// <summary>
    /// Pitches in hertz. The stretches examined last 0.3, 0.4 or 0.6 s and hold whole cycles of
    /// each pitch (in 0.3 s: 60, 150 and 360), so a steady tone is not mistaken for another. Keep
    /// to that when changing a pitch or a length.
    /// </summary>
    const int Menu = 200, Game = 500, Effect = 1200;

    readonly SoundClip _chime = new(Tone(Effect, "Chime", seconds: 0.5), Volume: 0.8f);
    /// <summary>
    /// Loops and so never ends by itself, unlike the chime of 0.5 s. The channel tests rest on this
    /// difference.
    /// </summary>
    readonly SoundClip _glow = new(Tone(Effect, "Glow"), Loop: true);

    readonly Recording _recording;

    public SoundTests()
    {
        Preferences.Open(null);
        _recording = new Recording(Loop);
    }

    public override void Dispose()
    {
        // The recording was made on the loop, so it is released before the base class disposes of
        // its own things.
        _recording.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Players_hear_what_they_have_chosen_and_the_music_of_the_place_where_they_are()
    {
        OpenScene();
        MusicService.Instance.SetMusic(new LayeredMusicClip([Tone(Menu), Tone(Menu), Tone(Game), Tone(Game)]));
        MusicService.Instance.PlayMusic();
        var menu = _recording.Play(0.4);

        SoundManager.MusicEnabled = false;
        // Results that are not kept let a fade run out, so that it does not reach into the next
        // stretch examined.
        _recording.Play(0.2);
        SoundManager.PlaySound("Chime");
        var withoutMusic = _recording.Play(0.4);

        SoundManager.MusicEnabled = true;
        // Switching on, off and on again at 0.1 s apart interrupts each fade midway; the music
        // must still come back.
        _recording.Play(0.1);
        SoundManager.MusicEnabled = false;
        _recording.Play(0.1);
        SoundManager.MusicEnabled = true;
        _recording.Play(0.2);
        var musicAgain = _recording.Play(0.3);

        MusicService.Instance.SetGameMusic();
        // This stretch begins with the change itself, so both kinds of music are in it.
        var crossing = _recording.Play(0.6);
        _recording.Play(0.5);
        var game = _recording.Play(0.3);

        var (heard, _) = _recording.Hear();
        Assert.Equal([Menu], PitchesIn(heard[menu]));
        Assert.Equal([Effect], PitchesIn(heard[withoutMusic]));
        Assert.Equal([Menu], PitchesIn(heard[musicAgain]));
        Assert.Equal([Menu, Game], PitchesIn(heard[crossing]));
        Assert.Equal([Game], PitchesIn(heard[game]));
    }

    [Fact]
    public void What_a_player_switches_off_stays_off_after_a_restart()
    {
        var scene = OpenScene();
        Assert.True(SoundManager.SoundEnabled && SoundManager.MusicEnabled);
        SoundManager.SoundEnabled = SoundManager.MusicEnabled = false;
        EngineObject.DestroyImmediate(scene.Object);

        scene = OpenScene();
        Assert.False(SoundManager.SoundEnabled || SoundManager.MusicEnabled);
        SoundManager.PlaySound("Chime");
        // A sound that is switched off does not even occupy a channel.
        Assert.Empty(Playing(scene));
        SoundManager.SoundEnabled = SoundManager.MusicEnabled = true;
        // Being switched on is stored as the absence of the key, so a player without stored
        // choices hears everything.
        Assert.False(Preferences.HasKey("mute_sound") || Preferences.HasKey("mute_music"));
    }

    [Fact]
    public void Effects_take_free_channels_in_turn_and_then_cut_off_what_would_end_by_itself()
    {
        var scene = OpenScene();
        for (var i = 0; i < 8; i++) SoundManager.PlaySound(i == 0 ? "Glow" : "Chime");
        Assert.Equal(Enumerable.Range(0, 8), Playing(scene));
        var channels = Channels(scene);
        Step();
        SoundManager.PlaySound("Chime");
        // With the eight channels taken, the chime in channel 1 is cut off and starts at 0, while
        // the looping glow in channel 0 plays on at 0.1 s.
        Assert.Equal((0.1f, 0f), (channels[0].Time, channels[1].Time));
        for (var i = 0; i < 7; i++) SoundManager.PlaySound("Glow");
        Step();
        // Only now does it hit a sound without an end, and always the same one.
        SoundManager.PlaySound("Glow", pitch: 2);
        SoundManager.PlaySound("Glow", pitch: 3);
        // Had the second call taken another channel, a pitch of 2 would still be found next to the
        // 3.
        Assert.Equal([3], channels.Select(channel => channel.Pitch).Where(pitch => pitch != 1));
    }

    [Fact]
    public void Sounds_make_room_for_what_still_rings_and_silent_ones_take_none()
    {
        var scene = OpenScene();
        SoundManager.PlaySound("Glow", volume: 0);
        Assert.Empty(Playing(scene));
        for (var i = 0; i < 8; i++) SoundManager.PlaySound("Chime", volume: 1);
        var volumes = Channels(scene).Select(channel => channel.Volume).ToArray();
        Assert.Equal(volumes.OrderDescending(), volumes);
        // Loudness adds up by squares: eight chimes at full volume would make 8, so later ones
        // must be turned down.
        Assert.InRange(volumes.Sum(volume => volume * volume), 2, 3);
        // 0.6 s outlasts the chimes, and the next one is at full volume again.
        Step(6);
        SoundManager.PlaySound("Chime", volume: 1);
        Assert.Equal(1, Channels(scene)[0].Volume);
    }

    [Fact]
    public void A_sound_that_dies_away_is_as_loud_as_ever_the_next_time()
    {
        var scene = OpenScene();
        SoundManager.PlaySound("Glow", volume: 0.5f);
        var channel = Channels(scene)[0];
        SoundManager.FadeSound("Glow");
        Step(2);
        // The volume falls by 0.1 a step, from 0.5 to 0.3. A second call midway must keep this
        // pace, giving 0.2 a step later.
        Assert.Equal(0.3f, channel.Volume, 0.001f);
        SoundManager.FadeSound("Glow");
        Step();
        Assert.Equal(0.2f, channel.Volume, 0.001f);
        Step(3);
        // Once silent, the channel stops and gets its volume back for later use.
        Assert.Equal((false, 0.5f), (channel.IsPlaying, channel.Volume));
    }

    [Fact]
    public void A_sound_that_began_anew_while_it_died_away_dies_away_as_well()
    {
        var scene = OpenScene();
        for (var i = 0; i < 2; i++)
        {
            SoundManager.PlaySound("Glow");
            SoundManager.FadeSound("Glow");
            Step();
        }
        Step(6);
        // The glow loops, so silence proves that both fades ran to their end.
        Assert.Empty(Playing(scene));
    }

    [Fact]
    public void Music_that_swells_or_dies_away_keeps_to_its_new_volume()
    {
        var player = OpenScene().Get<AudioSource>()!;
        SoundManager.SetMusic("Glow");
        SoundManager.SetMusicVolume(0.8f);
        SoundManager.PlayMusic();
        Step(2);
        SoundManager.SetMusicVolume(0.5f);
        // Two steps into the swell, 0.4 of the way is done: 0.4 * 0.5 = 0.2. Still aiming at the
        // old volume of 0.8 would give 0.32.
        Assert.Equal(0.2f, player.Volume, 0.001f);
        Step(4);
        Assert.Equal(0.5f, player.Volume, 0.001f);
        SoundManager.StopMusic();
        Step();
        SoundManager.SetMusicVolume(0);
        Step();
        Assert.False(player.IsPlaying);
    }

    SoundManager OpenScene() => new SceneObject("Sound").Add<SoundManager>(manager => manager.Sounds = [_chime, _glow]);

    /// <summary>
    /// Skips the music player, which comes first.
    /// </summary>
    static AudioSource[] Channels(SoundManager scene) => [.. scene.GetAll<AudioSource>().Skip(1)];

    static IEnumerable<int> Playing(SoundManager scene) => Channels(scene).Index().Where(channel => channel.Item.IsPlaying).Select(channel => channel.Index);

    static AudioClip Tone(int pitch, string name = "Tone", double seconds = 1) => Recording.Clip(seconds, time => (0.2 * Math.Sin(2 * Math.PI * pitch * time), 0), name);

    /// Which of the tones can be heard.
    static int[] PitchesIn(float[] samples) => [.. new[] { Menu, Game, Effect }.Where(pitch =>
    {
        var (x, y) = (0.0, 0.0);
        for (var i = 0; i < samples.Length; i++)
        {
            var (sin, cos) = Math.SinCos(2 * Math.PI * pitch * i / Recording.Rate);
            (x, y) = (x + samples[i] * cos, y + samples[i] * sin);
        }
        return 2 * Math.Sqrt(x * x + y * y) / samples.Length > 0.03;
    })];
}
