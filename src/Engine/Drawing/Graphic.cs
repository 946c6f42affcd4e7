using System.Numerics;

namespace KestovarWords.Engine;

/// Changes the mesh of the graphic on the same object after it is built.
public interface IMeshEffect
{
    void ModifyMesh(MeshBuilder mesh);
}

/// A visible part of the interface. It keeps its mesh and builds it anew only when it has changed.
public abstract class Graphic : Layered
{
    static int _generation;

    readonly MeshBuilder _mesh = new();
    Color _color = Color.White;
    Material _material = Material.Default;
    Vector2 _builtSize;
    int _builtGeneration = -1;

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

    public Material Material { get => _material; set => _material = value ?? Material.Default; }

    /// What the mesh's texture coordinates refer to.
    public virtual Texture Texture => Texture.White;

    /// Whether the pointer stops here.
    public bool CatchesInput { get; set; } = true;

    /// How much the area that can be hit is smaller than the rectangle: left, bottom, right, top; negative is larger.
    public Vector4 HitPadding { get; set; }

    /// The mesh is built anew before the next frame is drawn.
    public void SetVerticesDirty() => _builtGeneration = -1;

    /// Fills the empty mesh, in the space of the object: its pivot is the origin.
    protected abstract void BuildMesh(MeshBuilder mesh);

    internal static void RebuildAll() => _generation++;

    internal MeshBuilder CurrentMesh()
    {
        var size = LayoutRect?.Size ?? default;
        if (_builtGeneration == _generation && _builtSize == size) return _mesh;
        (_builtGeneration, _builtSize) = (_generation, size);
        _mesh.Clear();
        BuildMesh(_mesh);
        var components = Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IMeshEffect effect && components[i].ActiveAndEnabled)
                effect.ModifyMesh(_mesh);
        return _mesh;
    }
}
