using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// One effect, by the name of its clip, and how it sounds unless a caller says otherwise.
public sealed record SoundClip(AudioClip Clip, float Volume = 1, float Pitch = 1, bool Loop = false);

/// Lets any part of the game be heard by the name of a sound, and keeps the player's choice of sound and music.
/// Every scene has one; while there is none, effects are silent.
public sealed class SoundManager : Component
{
    // The player has switched off what has a key in the preferences.
    public const string SOUND_PREF = "mute_sound";
    public const string MUSIC_PREF = "mute_music";

    static SoundManager? _instance;

    readonly List<AudioSource> _channels = [];
    readonly Dictionary<string, SoundClip> _soundsByName = [];
    readonly SoundFades _fades = new();
    AudioSource _musicPlayer = null!;
    bool _soundEnabled;
    bool _musicEnabled;
    int _channelCursor;

    public IReadOnlyList<SoundClip> Sounds { get; set; } = SoundLibrary.Effects;

    public AudioClip? Song { get; set; }

    public bool PlaySongOnStart { get; set; } = true;

    public int MaxChannels { get; set; } = 8;

    /// Seconds of every swelling and dying away.
    public float FadeTime { get; set; } = 0.5f;

    static SoundManager? Live => _instance != null ? _instance : null;

    public static bool SoundEnabled
    {
        get => Live?._soundEnabled ?? !Preferences.HasKey(SOUND_PREF);
        set
        {
            if (value == SoundEnabled) return;
            Choose(SOUND_PREF, value);
            if (Live is { } live) live._soundEnabled = value;
        }
    }

    public static bool MusicEnabled
    {
        get => Live?._musicEnabled ?? !Preferences.HasKey(MUSIC_PREF);
        set
        {
            if (value == MusicEnabled) return;
            Choose(MUSIC_PREF, value);
            if (Live is { } live) live._musicEnabled = value;
            if (value) PlayMusic();
            else StopMusic();
        }
    }

    /// What is left out comes from the sound itself.
    public static void PlaySound(string sound, float? volume = null, float? pitch = null, bool? loop = null) => Live?.Play(sound, volume, pitch, loop);

    /// Lets a sound die away, however often it is playing.
    public static void FadeSound(string sound) => Live?.Fade(sound);

    public static void PlayMusic()
    {
        if (Live is { _musicEnabled: true } live) live._fades.In(live._musicPlayer, live.FadeTime);
    }

    public static void StopMusic()
    {
        if (Live is { } live) live._fades.Out(live._musicPlayer, live.FadeTime);
    }

    /// Of the songs to come as well.
    public static void SetMusicVolume(float volume)
    {
        if (Live is { } live) live._fades.SetVolume(live._musicPlayer, volume);
    }

    /// Plays one of the effects as music.
    public static void SetMusic(string sound)
    {
        if (Live is not { _musicEnabled: true } live) return;
        live._fades.End(live._musicPlayer);
        live._musicPlayer.Clip = live._soundsByName[sound].Clip;
        live._musicPlayer.Play();
    }

    protected override void OnCreate()
    {
        if (Live is not null) return;
        _instance = this;
        _soundEnabled = !Preferences.HasKey(SOUND_PREF);
        _musicEnabled = !Preferences.HasKey(MUSIC_PREF);
        foreach (var sound in Sounds) _soundsByName[sound.Clip.Name] = sound;
        _musicPlayer = Object.Add<AudioSource>();
        for (var i = 0; i < MaxChannels; i++) _channels.Add(Object.Add<AudioSource>());
        _musicPlayer.Clip = Song;
        _musicPlayer.Loop = true;
        if (PlaySongOnStart && _musicEnabled) _musicPlayer.Play();
    }

    protected override void OnUpdate() => _fades.Advance(Time.Delta);

    static void Choose(string preference, bool isOn)
    {
        if (isOn) Preferences.Delete(preference);
        else Preferences.SetInt(preference, 1);
    }

    void Play(string name, float? volume, float? pitch, bool? loop)
    {
        if (!_soundEnabled || !_soundsByName.TryGetValue(name, out var sound)) return;
        var (loudness, loops) = (volume ?? sound.Volume, loop ?? sound.Loop);
        // What nobody hears must not cut off what somebody does.
        if (loudness <= 0) return;
        if (!loops) loudness /= float.Hypot(1, Ringing());
        var channel = NextChannel();
        _fades.End(channel);
        channel.Volume = loudness;
        channel.Pitch = pitch ?? sound.Pitch;
        channel.Loop = loops;
        channel.Clip = sound.Clip;
        channel.Play();
    }

    void Fade(string name)
    {
        if (!_soundEnabled || !_soundsByName.TryGetValue(name, out var sound)) return;
        // One of them may be dying away already.
        foreach (var channel in _channels)
            if (channel.IsPlaying && channel.Clip!.Name == sound.Clip.Name)
                _fades.Out(channel, FadeTime);
    }

    /// How much is left of what was played before, where 1 is a whole sound. New ones make room for it: all that a quick player
    /// sets off would add up to more than speakers can play.
    float Ringing()
    {
        var ringing = 0f;
        foreach (var channel in _channels)
            if (channel is { IsPlaying: true, Loop: false })
                ringing += channel.Volume * channel.Volume * (1 - channel.Time / channel.Clip!.Length);
        return ringing;
    }

    /// A silent channel, else one whose sound would end by itself anyway, else the next in turn.
    AudioSource NextChannel()
    {
        return Find(static channel => !channel.IsPlaying) ?? Find(static channel => !channel.Loop) ?? _channels[_channelCursor % _channels.Count];

        AudioSource? Find(Predicate<AudioSource> suits)
        {
            for (var i = _channelCursor; i < _channelCursor + _channels.Count; i++)
            {
                var channel = _channels[i % _channels.Count];
                if (!suits(channel)) continue;
                _channelCursor = i + 1;
                return channel;
            }
            return null;
        }
    }
}
