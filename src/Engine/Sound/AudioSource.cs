namespace KestovarWords.Engine;

/// Plays one clip at a time from its scene object. All sources that are told to play in one frame begin at the same instant.
public sealed class AudioSource : Component
{
    const float SecondsToFullVolume = 0.1f;

    AudioClip? _clip;
    float _pitch = 1;
    bool _loop;
    bool _playing;
    double _position;
    double _since;
    int _start;
    int _soundingStart;
    float _gain;
    Voice? _voice;

    /// Another clip ends the one that plays.
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            if (value == _clip) return;
            Stop();
            _clip = value;
        }
    }

    public float Volume { get; set; } = 1;

    /// Both faster and higher above 1.
    public float Pitch
    {
        get => _pitch;
        set
        {
            Settle();
            _pitch = value;
        }
    }

    public bool Loop
    {
        get => _loop;
        set
        {
            Settle();
            _loop = value;
        }
    }

    public bool Mute { get; set; }

    /// Whose volume counts too.
    public AudioGroup? Group { get; set; }

    public bool IsPlaying => _playing && (_loop || Elapsed < _clip!.Length);

    /// The place in the clip, in seconds.
    public float Time
    {
        get => (float)(_clip is null ? 0 : _loop ? Elapsed % _clip.Length : Math.Min(Elapsed, _clip.Length));
        set
        {
            _position = Math.Max(value, 0);
            _since = Audio.Now;
            _start++;
        }
    }

    // Counted by the clock, so that all goes on alike where nothing can be heard.
    double Elapsed => _playing ? _position + (Audio.Now - _since) * _pitch : _position;

    /// From the beginning.
    public void Play()
    {
        Time = 0;
        if (_clip is null || !ActiveAndEnabled) return;
        _voice ??= Audio.Join(this);
        Settle();
        _playing = true;
        _start++;
    }

    public void Stop()
    {
        _playing = false;
        Time = 0;
    }

    protected override void OnDisable() => Stop();

    protected override void OnDestroy()
    {
        if (_voice is not null) Audio.Leave(_voice);
    }

    /// Begins the stream anew at the present place.
    internal void Rejoin()
    {
        Settle();
        _start++;
    }

    /// What shall be heard from this frame on.
    internal Sounding Sound()
    {
        var gain = Mute ? 0 : Volume * (Group?.Gain ?? 1);
        // In the middle of a sound, a jump to another volume would click.
        var step = Engine.Time.UnscaledDelta / SecondsToFullVolume;
        _gain = _start == _soundingStart ? _gain + Math.Clamp(gain - _gain, -step, step) : gain;
        _soundingStart = _start;
        // What has reached its end isn't stopped: the last of it is still on its way to the player.
        return new Sounding(_start, _playing ? _clip : null, _position, _loop, _gain, _pitch);
    }

    /// Brings the place up to date before its speed or its end changes.
    void Settle()
    {
        _playing = IsPlaying;
        _position = Time;
        _since = Audio.Now;
    }
}
