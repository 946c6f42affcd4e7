using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Seasons;

/// One plane of a background. Its own depth says how far it moves: one at 0 stays where it is.
public sealed class BackgroundParallaxLayer : Component
{
    float? _intensity;

    public float Intensity => _intensity ??= Transform.LocalPosition.Z;

    public void SetOffset(Vector2 offset) => Transform.LocalPosition = new Vector3(offset * Intensity, Transform.LocalPosition.Z);
}

/// Moves the planes of a background by how the device is held, so that they seem to lie behind each other.
public sealed class BackgroundParallax : Component
{
    /// How much of a new reading counts at once: a hand is never quite still.
    const float Newest = 0.25f;

    Vector2 _offset;

    public IReadOnlyList<BackgroundParallaxLayer> Layers { get; set; } = [];

    public float IntensityMultiplier { get; set; } = 1;

    /// Asked in each frame, where something can tell. Who once answers with no number isn't asked again.
    public Func<Quaternion>? ReadAttitude { get; set; }

    protected override void OnUpdate()
    {
        if (ReadAttitude is null) return;
        var attitude = ReadAttitude();
        if (float.IsNaN(attitude.X) || float.IsNaN(attitude.Y))
        {
            ReadAttitude = null;
            return;
        }
        _offset = Newest * new Vector2(-attitude.Y, attitude.X) + (1 - Newest) * _offset;
        for (var i = 0; i < Layers.Count; i++) Layers[i].SetOffset(_offset * IntensityMultiplier);
    }
}
