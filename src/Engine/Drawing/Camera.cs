using System.Numerics;

namespace KestovarWords.Engine;

/// Looks along its object's forward direction at the world, and shows it in the window or draws it into a texture.
/// A scene without a camera is shown as if one stood where the canvas fits the window.
public sealed class Camera : Component
{
    static readonly List<Camera> Cameras = [];

    /// The camera that shows the window.
    public static Camera? Main => Cameras.Find(static camera => camera.Target is null);

    internal static List<Camera> Active => Cameras;

    /// Degrees from the lower to the upper edge of the picture.
    public float FieldOfView { get; set; } = 60;

    public float FarPlane { get; set; } = 10_000;

    /// Places itself again with every size of the window, so that the canvas fits.
    public bool FitsCanvas { get; set; } = true;

    /// Draws into this texture instead of the window.
    public RenderTexture? Target { get; set; }

    /// One bit for each layer of objects that it sees.
    public int LayerMask { get; set; } = ~0;

    /// None lets the picture before shine through, in a texture that nobody clears.
    public Color? Background { get; set; } = Color.Black;

    public float Aspect => Size.X / Size.Y;

    /// Pixels of the picture.
    public Vector2 Size => Target is { } target ? new Vector2(target.Width, target.Height) : new Vector2(Screen.Width, Screen.Height);

    /// A point of the world in pixels from the lower left corner; z is its distance from the camera.
    public Vector3 WorldToScreen(Vector3 world)
    {
        var at = Vector4.Transform(new Vector4(world, 1), ToPixels);
        return new Vector3(at.X / at.W, at.Y / at.W, at.W);
    }

    /// The way back: z is the distance from the camera.
    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var seen = (new Vector2(screen.X, screen.Y) - Size / 2) * screen.Z / Focus(FieldOfView, Size.Y);
        return Vector3.Transform(new Vector3(seen, screen.Z), Matrix4x4.CreateFromQuaternion(Transform.Rotation)) + Transform.Position;
    }

    /// From the world to pixels, to be divided by w, the distance from the camera.
    internal Matrix4x4 ToPixels
    {
        get
        {
            var stand = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
            stand.Translation = Transform.Position;
            Matrix4x4.Invert(stand, out var view);
            return view * Projection(FieldOfView, Size);
        }
    }

    /// What a fitted camera sees.
    internal static Matrix4x4 FittedToPixels
    {
        get
        {
            var size = new Vector2(Screen.Width, Screen.Height);
            return Matrix4x4.CreateTranslation(0, 0, FittedDistance(60)) * Projection(60, size);
        }
    }

    protected override void OnEnable()
    {
        Cameras.Add(this);
        Screen.ResolutionChanged += Fit;
        Fit();
    }

    protected override void OnDisable()
    {
        Cameras.Remove(this);
        Screen.ResolutionChanged -= Fit;
    }

    void Fit()
    {
        if (FitsCanvas && Target is null) Transform.Position = new Vector3(0, 0, -FittedDistance(FieldOfView));
    }

    /// Where the plane of the canvas shows one canvas unit at its proper size.
    static float FittedDistance(float fieldOfView) => Screen.VisibleSize.Y / 2 / MathF.Tan(fieldOfView * MathF.PI / 360);

    static float Focus(float fieldOfView, float height) => height / 2 / MathF.Tan(fieldOfView * MathF.PI / 360);

    static Matrix4x4 Projection(float fieldOfView, Vector2 size)
    {
        var focus = Focus(fieldOfView, size.Y);
        return new Matrix4x4(focus, 0, 0, 0, 0, focus, 0, 0, size.X / 2, size.Y / 2, 1, 1, 0, 0, 0, 0);
    }
}
