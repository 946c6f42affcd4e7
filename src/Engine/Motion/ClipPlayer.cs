namespace KestovarWords.Engine;

/// Plays clips by name, one at a time.
public sealed class ClipPlayer : Component
{
    readonly List<AnimationClip> _clips = [];
    AnimationClip? _playing;
    Action? _completed;
    float _time;

    public AnimationClip? DefaultClip => _clips.Count > 0 ? _clips[0] : null;

    public IReadOnlyList<AnimationClip> Clips => _clips;

    public bool IsPlaying => _playing is not null;

    public bool PlaysAutomatically { get; set; }

    /// The first clip is the default one.
    public ClipPlayer Add(AnimationClip clip)
    {
        _clips.Add(clip);
        return this;
    }

    /// A moment of the clip that calls a method of the object's components by name, with a number or a text.
    public ClipPlayer AddEvent(AnimationClip clip, float time, string method, object? argument = null)
    {
        clip.At(time, () => Object.SendMessage(method, argument));
        return this;
    }

    public AnimationClip? Find(string name) => _clips.Find(clip => clip.Name == name);

    /// Seconds of the clip, 0 for an unknown one.
    public float LengthOf(string name) => Find(name)?.Length ?? 0;

    public bool Play(string? name = null, Action? completed = null)
    {
        var clip = name is null ? DefaultClip : Find(name);
        if (clip is null) return false;
        Stop();
        (_playing, _completed, _time) = (clip, completed, 0);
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

    internal void Advance(float seconds)
    {
        if (_playing is not { } clip) return;
        var before = _time;
        _time += seconds;
        clip.Sample(clip.Loops ? _time % clip.Length : Math.Min(_time, clip.Length));
        clip.CallBetween(before, _time);
        if (!clip.Loops && _time >= clip.Length && _playing == clip) Stop();
    }

    protected override void OnCreate() => Animations.Join(this);

    protected override void OnEnable()
    {
        if (PlaysAutomatically) Play();
    }

    protected override void OnDisable() => Stop();

    protected override void OnDestroy() => Animations.Leave(this);
}
