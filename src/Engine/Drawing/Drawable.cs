using System.Numerics;

namespace KestovarWords.Engine;

/// Changes the mesh of the graphic on the same object after it is built.
public interface IMeshEffect
{
    void ModifyMesh(MeshBuilder mesh);
}

/// Something visible. It keeps its mesh and builds it anew only when it has changed.
public abstract class Drawable : Layered
{
    static int _generation;

    readonly MeshBuilder _mesh = new();
    Color _color = Color.White;
    Material _material = Material.Default;
    Vector2 _builtSize;
    int _builtGeneration = -1;

    float _scale = 1;

    int _drawnVersion = -1, _firstFrame, _movedFrame;

    /// Pixels of the window for one unit of the object's own space. Follows the object only when it rests:
    /// pictures painted for every size on the way would fill the atlas.
    protected internal float PixelScale => _scale * Screen.Scale;

    /// Called for each drawing: more than once in a frame whose picture begins again.
    /// What drifts stands still in every second frame and moves all the same.
    internal bool IsResting(out bool isFirst)
    {
        if (_drawnVersion < 0) _firstFrame = Time.FrameCount;
        else if (_drawnVersion != Transform.Version) _movedFrame = Time.FrameCount + 1;
        isFirst = _firstFrame == Time.FrameCount;
        _drawnVersion = Transform.Version;
        return Time.FrameCount > _movedFrame;
    }

    internal void RestAt(float pixelScale)
    {
        var scale = pixelScale / Screen.Scale;
        if (MathF.Abs(scale / _scale - 1) < 0.001f || scale <= 0) return;
        _scale = scale;
        SetVerticesDirty();
    }

    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            _color = value;
            SetVerticesDirty();
        }
    }

    /// Null takes the special material off.
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public Material Material { get => _material; set => _material = value ?? Material.Default; }

    /// What the mesh's texture coordinates refer to.
    public virtual Texture Texture => Texture.White;

    /// Whether the mesh lies in the world instead of the object's own space.
    protected internal virtual bool MeshIsInWorld => false;

    /// Whether edges are moved to whole pixels while the object rests, so that they are sharp.
    protected internal virtual bool SnapsToPixels => false;

    /// The mesh is built anew before the next frame is drawn.
    public void SetVerticesDirty() => _builtGeneration = -1;

    /// Fills the empty mesh, in the space of the object: its pivot is the origin.
    protected abstract void BuildMesh(MeshBuilder mesh);

    internal static void RebuildAll() => _generation++;

    /// The mesh as it is to be drawn now.
    public MeshBuilder CurrentMesh()
    {
        var size = LayoutRect?.Size ?? default;
        if (_builtGeneration == _generation && _builtSize == size) return _mesh;
        (_builtGeneration, _builtSize) = (_generation, size);
        _mesh.Clear();
        try
        {
            BuildMesh(_mesh);
            var components = Object.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i] is IMeshEffect effect && components[i].ActiveAndEnabled)
                    effect.ModifyMesh(_mesh);
        }
        catch (Exception error)
        {
            // One thing is missing then, not the whole picture.
            Log.Exception(error, this);
            _mesh.Clear();
        }
        _mesh.Finish();
        return _mesh;
    }
}
