using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Remembers the scene's one view camera.
public static class CameraManager
{
    public static ViewCamera? MainCamera { get; private set; }

    public static void Register(ViewCamera camera)
    {
        if (MainCamera != null) Log.Warning("Override View camera");
        MainCamera = camera;
    }

    public static void Release(ViewCamera camera)
    {
        if (!ReferenceEquals(camera, MainCamera))
        {
            Log.Warning("View camera for release is not main camera");
            return;
        }
        MainCamera = null;
    }

    /// What the camera sees of the canvas' plane, in canvas units.
    public static Vector2 GetScreenSize()
    {
        if (MainCamera == null) return Vector2.Zero;
        var camera = MainCamera.Camera;
        var corner = camera.ScreenToWorld(new Vector3(Screen.Width, Screen.Height, -camera.Transform.Position.Z));
        return new Vector2(corner.X, corner.Y) * 2;
    }

    /// Canvas units for one pixel of the window.
    public static float GetPixelSize() => GetScreenSize().X / Screen.Width;
}

/// Marks the camera on its object as the one through which the player looks.
public sealed class ViewCamera : Component
{
    public Camera Camera { get; private set; } = null!;

    protected override void OnCreate()
    {
        Camera = Get<Camera>()!;
        CameraManager.Register(this);
    }

    protected override void OnDestroy() => CameraManager.Release(this);
}

/// Puts a camera where a plane shows a fixed height, or width, of canvas units, whatever the window's shape.
public sealed class CameraHeightAtDepthSetter : Component
{
    public Camera? CameraToModify { get; set; }

    /// Lies on the plane and fills what the camera shows of it.
    public Canvas? CanvasToSetAtDepth { get; set; }

    /// The middle of the plane.
    public Vector3 FocalPoint { get; set; }

    public float SizeAtDepth { get; set; } = 1440;

    /// How many times further than the plane the camera sees.
    public float FarPlaneDepthRatio { get; set; } = 2;

    public float Fov { get; set; } = 60;

    public bool MatchWidth { get; set; }

    public void SetCameraAndCanvasDistance()
    {
        if (CameraToModify == null) return;
        var height = MatchWidth ? SizeAtDepth / CameraToModify.Aspect : SizeAtDepth;
        var distance = height / 2 / MathF.Tan(float.DegreesToRadians(Fov / 2));
        CameraToModify.FitsCanvas = false;
        CameraToModify.Transform.Position = FocalPoint - CameraToModify.Transform.Forward * distance;
        CameraToModify.FarPlane = distance * FarPlaneDepthRatio;
        CameraToModify.FieldOfView = Fov;
        if (CanvasToSetAtDepth == null) return;
        var canvas = CanvasToSetAtDepth.Transform;
        (canvas.Position, canvas.Rotation) = (FocalPoint, CameraToModify.Transform.Rotation);
        canvas.LocalScale = new Vector3(height / Screen.VisibleSize.Y);
    }

    protected override void OnCreate()
    {
        SetCameraAndCanvasDistance();
        Screen.ResolutionChanged += SetCameraAndCanvasDistance;
    }

    protected override void OnDestroy() => Screen.ResolutionChanged -= SetCameraAndCanvasDistance;
}

/// Tells when its object turns towards the main camera or away from it.
public sealed class FacingCameraUpdater : Component
{
    Action? _onFacingCameraChanged;
    bool _facingCamera;

    public bool FacingCamera => ActiveAndEnabled ? _facingCamera : _facingCamera = IsFacingCamera();

    public bool IsFacingCamera() =>
        Camera.Main is { } camera && Vector3.Dot(camera.Transform.Position - Transform.Position, Transform.Forward) > 0;

    public void SetFacingCameraChangedCallback(Action? callback) => _onFacingCameraChanged = callback;

    protected override void OnEnable()
    {
        _facingCamera = IsFacingCamera();
        _onFacingCameraChanged?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (IsFacingCamera() == _facingCamera) return;
        _facingCamera = !_facingCamera;
        _onFacingCameraChanged?.Invoke();
    }
}
