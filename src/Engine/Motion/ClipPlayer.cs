namespace KestovarWords.Engine;

/// Plays clips by name, one at a time.
public sealed class ClipPlayer : Component, IAnimated
{
    readonly List<AnimationClip> _clips = [];
    AnimationClip? _playing;
    Action? _completed;
    float _time;
    int _plays;

    public AnimationClip? DefaultClip => _clips.Count > 0 ? _clips[0] : null;

    public bool IsPlaying => _playing is not null;

    public bool PlaysAutomatically { get; set; }

    /// The first clip is the default one.
    public ClipPlayer Add(AnimationClip clip)
    {
        _clips.Add(clip);
        return this;
    }

    public AnimationClip? Find(string name) => _clips.Find(clip => clip.Name == name);

    public bool Play(string? name = null, Action? completed = null)
    {
        var clip = name is null ? DefaultClip : Find(name);
        if (clip is null) return false;
        Stop();
        (_playing, _completed, _time) = (clip, completed, 0);
        _plays++;
        clip.Begin();
        return true;
    }

    /// Whoever waits for a clip that is cut short is told too.
    public void Stop()
    {
        var completed = _completed;
        (_playing, _completed) = (null, null);
        completed?.Invoke();
    }

    void IAnimated.Advance(float seconds)
    {
        if (_playing is not { } clip) return;
        var (before, play) = (_time, _plays);
        _time += seconds;
        clip.Play(before, _time);
        // A call of the clip may have begun another one, or this one again.
        if (play == _plays && !clip.Loops && _time >= clip.Length) Stop();
    }

    protected override void OnEnable()
    {
        Animations.Join(this);
        if (PlaysAutomatically) Play();
    }

    protected override void OnDisable()
    {
        Animations.Leave(this);
        Stop();
    }
}
