using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Sees what stirs the fluid.
public sealed class CaptureForFluid : Component
{
    public Camera Camera { get; set; } = null!;

    /// The camera whose view it takes.
    public Camera TargetCamera { get; set; } = null!;

    public RenderTexture CaptureTex { get; set; } = null!;

    public void Init(RenderTexture texture)
    {
        (Camera.Target, Camera.FieldOfView) = (texture, TargetCamera.FieldOfView);
        (Camera.Transform.Position, Camera.Transform.Rotation) = (TargetCamera.Transform.Position, TargetCamera.Transform.Rotation);
    }

    public RenderTexture GetCaptureTex() => CaptureTex;
}

/// A slow fluid in the background: a small picture that flows on by itself and is stirred by what a camera sees.
public sealed class BackgroundFluid : Component
{
    /// Whatever the screen's size, so that each step stays cheap.
    const int TextureWidth = 400;

    RenderTexture _texture = null!, _buffer = null!;
    double _lastUpdateTime;

    /// One step of the fluid.
    public Material FluidMaterial { get; set; } = new("fluid");

    /// Shows the result.
    public Material BackgroundMaterial { get; set; } = Material.Default;

    public CaptureForFluid FluidCapture { get; set; } = null!;

    public float UpdateInterval { get; set; } = 0.1f;

    public bool UpdateEveryFrame { get; set; } = true;

    /// The fluid itself, for the image that shows it.
    public Texture Texture => _texture;

    protected override void OnStart()
    {
        var height = (int)MathF.Round((float)Screen.Height / Screen.Width * TextureWidth);
        _texture = new RenderTexture(TextureWidth, height);
        FluidCapture.Init(_texture);
        _texture.Draw(FluidCapture.GetCaptureTex());
        _buffer = new RenderTexture(TextureWidth, height);
        FluidMaterial.SetTexture("_CaptureTex", _texture);
        if (Get<RawImage>() is { } picture) (picture.Picture, picture.Material) = (_texture, BackgroundMaterial);
    }

    protected override void OnUpdate()
    {
        if (!UpdateEveryFrame && Time.Now <= _lastUpdateTime + UpdateInterval) return;
        _buffer.Draw(_texture, FluidMaterial);
        _texture.Draw(_buffer);
        _lastUpdateTime = Time.Now;
    }
}
