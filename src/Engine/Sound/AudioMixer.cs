namespace KestovarWords.Engine;

/// Groups of sources whose volumes are set together, each by the name of its volume.
public sealed class AudioMixer
{
    readonly Dictionary<string, AudioGroup> _groups = [];

    /// Adds a group; what it plays passes through its parent too.
    public AudioGroup Add(string volume, AudioGroup? parent = null) => _groups[volume] = new AudioGroup(parent);

    /// False if there is no volume of that name.
    public bool SetVolume(string name, float decibels)
    {
        if (!_groups.TryGetValue(name, out var group)) return false;
        group.Decibels = decibels;
        return true;
    }

    public bool TryGetVolume(string name, out float decibels)
    {
        var found = _groups.TryGetValue(name, out var group);
        decibels = group?.Decibels ?? 0;
        return found;
    }
}

/// Sources that share a volume.
public sealed class AudioGroup
{
    const float Silence = -80;

    readonly AudioGroup? _parent;
    float _decibels;
    float _gain = 1;

    internal AudioGroup(AudioGroup? parent) => _parent = parent;

    public float Decibels
    {
        get => _decibels;
        set
        {
            if (value == _decibels) return;
            _decibels = value;
            _gain = value <= Silence ? 0 : MathF.Pow(10, value / 20);
        }
    }

    internal float Gain => _gain * (_parent?.Gain ?? 1);
}
