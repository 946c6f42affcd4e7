using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Music in tracks of equal length that sound together: first those of the menu layer, then those of the game layer.
public sealed record LayeredMusicClip(IReadOnlyList<AudioClip> Tracks);

/// Plays the music through all scenes and turns from the menu's layer to the game's and back.
public sealed class MusicService : SingletonComponent<MusicService>
{
    public const float CROSS_FADE_DURATION = 1;
    public const string VOLUME_MASTER = "Volume_Master";
    public const string VOLUME_ALL_MUSIC = "Volume_All_Music";
    public const string VOLUME_MUSIC_1 = "Volume_Music_1";
    public const string VOLUME_MUSIC_2 = "Volume_Music_2";
    public const float ZERO_VOLUME = -80;
    public const float MAX_VOLUME = 0;

    const int TracksInLayer = 2;

    const float HushSeconds = 0.5f;

    readonly AudioSource[] _tracks = new AudioSource[2 * TracksInLayer];
    Tween? _crossFadeTween, _hushTween;

    /// From 0 for silence to 1.
    float _presence = 1;

    public static bool MusicEnabled => SoundManager.MusicEnabled;

    public AudioMixer Mixer { get; } = new();

    public void SetMusic(LayeredMusicClip music)
    {
        for (var i = 0; i < _tracks.Length; i++) _tracks[i].Clip = music.Tracks.ElementAtOrDefault(i);
    }

    /// From the beginning, with the menu's layer.
    public void PlayMusic()
    {
        Stop();
        _crossFadeTween?.Cancel();
        _hushTween?.Cancel();
        SetPresence(1);
        Mixer.SetVolume(VOLUME_MUSIC_1, MAX_VOLUME);
        Mixer.SetVolume(VOLUME_MUSIC_2, ZERO_VOLUME);
        Resume();
    }

    /// Goes on with the layer that was heard last.
    public void Resume()
    {
        foreach (var track in _tracks) track.Play();
    }

    public void Stop()
    {
        foreach (var track in _tracks) track.Stop();
    }

    public void SetMenuMusic() => CrossFade(VOLUME_MUSIC_2, VOLUME_MUSIC_1);

    public void SetGameMusic() => CrossFade(VOLUME_MUSIC_1, VOLUME_MUSIC_2);

    /// Falls silent while something plays a tune of its own, and comes back after it.
    public void SetHushed(bool hushed)
    {
        _hushTween?.Cancel();
        _hushTween = Tweens.Value(_presence, hushed ? 0 : 1, hushed ? HushSeconds : CROSS_FADE_DURATION, SetPresence, this);
    }

    public void CrossFade(string sourceVolumeName, string destVolumeName, float duration = CROSS_FADE_DURATION)
    {
        _crossFadeTween?.Cancel();
        var start = Mixer.TryGetVolume(sourceVolumeName, out var volume) ? volume : 1;
        _crossFadeTween = Tweens.Value(0, 1, duration, place =>
        {
            Mixer.SetVolume(destVolumeName, ToDecibels(place));
            Mixer.SetVolume(sourceVolumeName, Math.Min(start, ToDecibels(1 - place)));
        }, this);
    }

    protected override void OnCreate()
    {
        var master = Mixer.Add(VOLUME_MASTER);
        var music = Mixer.Add(VOLUME_ALL_MUSIC, master);
        AudioGroup[] layers = [Mixer.Add(VOLUME_MUSIC_1, music), Mixer.Add(VOLUME_MUSIC_2, music)];
        for (var i = 0; i < _tracks.Length; i++)
        {
            _tracks[i] = Object.Add<AudioSource>();
            _tracks[i].Group = layers[i / TracksInLayer];
            _tracks[i].Loop = true;
        }
        SetMusic(SoundLibrary.Music);
        FollowSwitch();
    }

    protected override void OnUpdate() => FollowSwitch();

    void SetPresence(float presence) => Mixer.SetVolume(VOLUME_ALL_MUSIC, ToDecibels(_presence = presence));

    void FollowSwitch() => Mixer.SetVolume(VOLUME_MASTER, MusicEnabled ? MAX_VOLUME : ZERO_VOLUME);

    static float ToDecibels(float amplitude) => amplitude <= 0 ? ZERO_VOLUME : 20 * MathF.Log10(amplitude);
}
