using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Shows its parts only in windows that have room for them beside or below the canvas. Lies on an object that stays.
public sealed class ShownWithRoom : Component
{
    public IReadOnlyList<SceneObject> Parts { get; set; } = [];

    /// What the parts take the place of.
    public IReadOnlyList<SceneObject> Otherwise { get; set; } = [];

    /// Does what else the room allows, or takes it back.
    public Action<bool>? Arrange { get; set; }

    /// The least size of what can be seen, in canvas units. Below, a banner takes some of it.
    public float Width { get; set; }

    public float Height { get; set; }

    protected override void OnEnable()
    {
        Screen.ResolutionChanged += Fit;
        Fit();
    }

    protected override void OnDisable() => Screen.ResolutionChanged -= Fit;

    void Fit()
    {
        var hasRoom = Screen.VisibleSize.X >= Width && Screen.SafeArea.Height / Screen.Scale >= Height;
        foreach (var part in Parts) part.SetActive(hasRoom);
        foreach (var part in Otherwise) part.SetActive(!hasRoom);
        Arrange?.Invoke(hasRoom);
    }
}
