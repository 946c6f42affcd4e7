namespace KestovarWords.Engine;

/// Catches the pointer in its rectangle and shows nothing.
public sealed class HitArea : Graphic
{
    protected override void BuildMesh(MeshBuilder mesh) { }
}
