namespace KestovarWords.Engine;

/// Shows states of an object: parameters lead from one to the next, each layer for itself.
public sealed class Animator : Component, IAnimated
{
    readonly List<AnimatorLayer> _layers = [];
    readonly Dictionary<string, int> _parameters = [];
    readonly HashSet<string> _triggers = [];

    public IReadOnlyList<AnimatorLayer> Layers => _layers;

    /// Factor for the time of all states.
    public float Speed { get; set; } = 1;

    public IEnumerable<AnimationClip> Clips => _layers.SelectMany(layer => layer.States).Select(state => state.Clip).OfType<AnimationClip>();

    public AnimatorLayer AddLayer(string name)
    {
        var layer = new AnimatorLayer(this, name);
        _layers.Add(layer);
        return layer;
    }

    /// A layer of its own that plays one clip when the parameter becomes true and the other when it becomes false. It begins where the second one ends.
    public Animator AddSwitch(string parameter, AnimationClip on, AnimationClip off)
    {
        var layer = AddLayer(parameter);
        var isOff = layer.AddState(off.Name, off);
        var isOn = layer.AddState(on.Name, on);
        layer.BeginsAtEnd = true;
        isOff.To(isOn).If(parameter);
        isOn.To(isOff).IfNot(parameter);
        if (ActiveAndEnabled) layer.Restart();
        return this;
    }

    /// A layer of its own that plays a clip with each trigger, from its start even if it still plays.
    public Animator AddShot(string trigger, AnimationClip clip)
    {
        var layer = AddLayer(trigger);
        var rest = layer.AddState("Rest");
        var shot = layer.AddState(clip.Name, clip);
        layer.FromAnywhere(shot).On(trigger);
        shot.To(rest).AtEnd();
        return this;
    }

    public int GetLayerIndex(string name) => _layers.FindIndex(layer => layer.Name == name);

    public bool GetBool(string name) => GetInt(name) != 0;

    public void SetBool(string name, bool value) => SetInt(name, value ? 1 : 0);

    public int GetInt(string name) => _parameters.GetValueOrDefault(name);

    public void SetInt(string name, int value)
    {
        if (GetInt(name) == value && _parameters.ContainsKey(name)) return;
        _parameters[name] = value;
        Settle();
    }

    /// Stays set until a state uses it up.
    public void SetTrigger(string name)
    {
        _triggers.Add(name);
        Settle();
        // What no state waits for now is too late for the next one.
        if (!_layers.Exists(layer => layer.Awaits(name))) _triggers.Remove(name);
    }

    /// How far a layer's state has played: 1 is its end, and it goes on from there.
    public float GetNormalizedTime(int layer) => _layers[layer].NormalizedTime;

    internal bool Has(string trigger) => _triggers.Contains(trigger);

    internal void Use(string trigger) => _triggers.Remove(trigger);

    /// What was set while the object was inactive counts from the start.
    protected override void OnEnable()
    {
        Animations.Join(this);
        foreach (var layer in _layers) layer.Restart();
        Settle();
    }

    protected override void OnDisable()
    {
        Animations.Leave(this);
        _parameters.Clear();
        _triggers.Clear();
    }

    /// Parameters act at once, so that whoever sets one can wait for the state that it brings.
    void Settle()
    {
        if (!ActiveAndEnabled) return;
        foreach (var layer in _layers) layer.Settle();
    }

    void IAnimated.Advance(float seconds)
    {
        for (var i = 0; i < _layers.Count; i++) _layers[i].Advance(seconds * Speed);
    }
}

/// States of which one plays at a time. The first one added is where the layer begins.
public sealed class AnimatorLayer
{
    const int MostSteps = 8;

    readonly Animator _animator;
    readonly List<AnimatorState> _states = [];
    readonly List<AnimatorTransition> _fromAnywhere = [];
    float _time;

    public string Name { get; }

    public IReadOnlyList<AnimatorState> States => _states;

    public AnimatorState? Current { get; private set; }

    /// A state without a clip is over as soon as it was shown once.
    public float NormalizedTime => Current?.Clip is { Length: > 0 } clip ? _time / clip.Length : _time > 0 ? 2 : 0;

    internal AnimatorLayer(Animator animator, string name) => (_animator, Name) = (animator, name);

    public AnimatorState AddState(string name, AnimationClip? clip = null)
    {
        var state = new AnimatorState(name, clip);
        _states.Add(state);
        if (_states.Count == 1 && _animator.ActiveAndEnabled) Restart();
        return state;
    }

    /// A way to a state from wherever the layer is.
    public AnimatorTransition FromAnywhere(AnimatorState to)
    {
        var transition = new AnimatorTransition(to);
        _fromAnywhere.Add(transition);
        return transition;
    }

    /// The first state was over before the layer began.
    internal bool BeginsAtEnd { get; set; }

    internal bool Awaits(string trigger) =>
        _fromAnywhere.Exists(way => way.Trigger == trigger) || Current is { } current && current.Ways.Exists(way => way.Trigger == trigger);

    internal void Restart()
    {
        if (_states.Count == 0) return;
        Enter(_states[0]);
        if (!BeginsAtEnd || Current?.Clip is not { } clip) return;
        _time = clip.Length * 2;
        clip.Sample(clip.Length);
    }

    internal void Settle()
    {
        for (var step = 0; step < MostSteps; step++)
        {
            var way = FindWay();
            if (way is null) return;
            if (way.Trigger is { } trigger) _animator.Use(trigger);
            Enter(way.To);
        }
    }

    internal void Advance(float seconds)
    {
        if (Current is null) return;
        var before = _time;
        _time += seconds;
        // A finished clip leaves its last picture alone; others may move the object on from there.
        if (Current.Clip is { } clip && (clip.Loops || before < clip.Length || before == 0)) clip.Play(before, _time);
        Settle();
    }

    AnimatorTransition? FindWay()
    {
        foreach (var way in _fromAnywhere)
            if ((way.To != Current || way.Trigger is not null) && way.IsOpen(_animator, NormalizedTime))
                return way;
        foreach (var way in Current?.Ways ?? [])
            if (way.IsOpen(_animator, NormalizedTime))
                return way;
        return null;
    }

    void Enter(AnimatorState state)
    {
        Current = state;
        _time = 0;
        state.Entered?.Invoke();
        state.Clip?.Begin();
    }
}

public sealed class AnimatorState(string name, AnimationClip? clip)
{
    internal List<AnimatorTransition> Ways { get; } = [];

    public string Name { get; } = name;

    public AnimationClip? Clip { get; } = clip;

    internal Action? Entered { get; private set; }

    /// Runs each time the state begins, before its clip.
    public AnimatorState OnEnter(Action action)
    {
        Entered = action;
        return this;
    }

    public AnimatorTransition To(AnimatorState next)
    {
        var transition = new AnimatorTransition(next);
        Ways.Add(transition);
        return transition;
    }
}

/// A way to a state, open when all that it asks for holds.
public sealed class AnimatorTransition(AnimatorState to)
{
    readonly List<Func<Animator, bool>> _conditions = [];
    bool _atEnd;

    internal AnimatorState To { get; } = to;

    internal string? Trigger { get; private set; }

    public AnimatorTransition If(string name) => Add(animator => animator.GetBool(name));

    public AnimatorTransition IfNot(string name) => Add(animator => !animator.GetBool(name));

    public AnimatorTransition IfEqual(string name, int value) => Add(animator => animator.GetInt(name) == value);

    public AnimatorTransition On(string trigger)
    {
        Trigger = trigger;
        return this;
    }

    /// Waits until the state has played.
    public AnimatorTransition AtEnd()
    {
        _atEnd = true;
        return this;
    }

    internal bool IsOpen(Animator animator, float normalizedTime)
    {
        if (_atEnd && normalizedTime < 1 || Trigger is not null && !animator.Has(Trigger)) return false;
        if (!_atEnd && Trigger is null && _conditions.Count == 0) return false;
        foreach (var condition in _conditions)
            if (!condition(animator))
                return false;
        return true;
    }

    AnimatorTransition Add(Func<Animator, bool> condition)
    {
        _conditions.Add(condition);
        return this;
    }
}
