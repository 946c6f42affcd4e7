using System.Numerics;
using Silk.NET.OpenGL;

namespace KestovarWords.Engine;

/// Draws with OpenGL 3.3: one buffer of vertices for each picture, one call for each run.
sealed unsafe class GlGpu : Gpu
{
    const int BandPixels = 1 << 18;

    readonly GL _gl;
    readonly Dictionary<string, GlProgram> _programs = [];
    readonly Action<Texture, int> _bind;
    readonly uint _shape, _vertices, _extras, _indices;
    readonly DrawList _cover = new();
    Color32[] _rows = [];
    uint _bound;
    bool _readsExtras = true;

    /// Whether the processor does the card's work.
    public bool IsSoftware => _gl.GetStringS(StringName.Renderer).Contains("llvmpipe");

    public GlGpu(Func<string, nint> getAddress)
    {
        _gl = GL.GetApi(getAddress);
        _bind = Bind;
        _shape = _gl.GenVertexArray();
        (_vertices, _extras, _indices) = (_gl.GenBuffer(), _gl.GenBuffer(), _gl.GenBuffer());
        _gl.BindVertexArray(_shape);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        SetAttribute(0, 3, VertexAttribPointerType.Float, sizeof(DrawnVertex), 0);
        SetAttribute(1, 4, VertexAttribPointerType.UnsignedByte, sizeof(DrawnVertex), 12);
        SetAttribute(2, 2, VertexAttribPointerType.Float, sizeof(DrawnVertex), 16);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _extras);
        SetAttribute(3, 2, VertexAttribPointerType.Float, sizeof(DrawnExtra), 0);
        SetAttribute(4, 4, VertexAttribPointerType.Float, sizeof(DrawnExtra), 8);
        SetAttribute(5, 4, VertexAttribPointerType.Float, sizeof(DrawnExtra), 24);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        _gl.Disable(EnableCap.CullFace);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.Dither);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        // A driver that can't even do this is found out before the first picture.
        ProgramOf(Material.Default);
        Current = this;
        Texture.White.Write(0, 0, 1, 1, [Color32.White]);
        Texture.Black.Write(0, 0, 1, 1, [new Color32(0, 0, 0)]);
        Atlas.Empty();
    }

    public void Finish() => _gl.Finish();

    /// The window and all that was on the card is gone.
    public static void Close() => Current = null;

    public override void Draw(DrawList list, RenderTexture? target, Color? background)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, target is null ? 0 : FrameOf(target));
        HasChanged = target is not null;
        _gl.Viewport(0, 0, (uint)list.Size.X, (uint)list.Size.Y);
        if (!list.IsCovered && background is { } color)
        {
            _gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            _gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        if (list.Runs.IsEmpty) return;
        Upload(list);

        Material? material = null;
        var (blends, clips) = (false, false);
        _gl.Disable(EnableCap.Blend);
        foreach (ref readonly var run in list.Runs)
        {
            if (!ReferenceEquals(run.Material, material))
            {
                material = run.Material;
                ProgramOf(material).Use(material, list.Size, _bind);
            }
            Switch(EnableCap.Blend, ref blends, material.Blends);
            Switch(EnableCap.ScissorTest, ref clips, run.IsClipped);
            if (run.IsClipped) _gl.Scissor(run.ClipX, run.ClipY, (uint)run.ClipWidth, (uint)run.ClipHeight);
            Bind(run.Texture, 0);
            _gl.DrawElements(PrimitiveType.Triangles, (uint)run.IndexCount, DrawElementsType.UnsignedInt, (void*)(run.FirstIndex * sizeof(int)));
        }
        if (clips) _gl.Disable(EnableCap.ScissorTest);
    }

    public override void Cover(RenderTexture target, Texture source, Material material)
    {
        _cover.FillWith(source, material, new Vector2(target.Width, target.Height));
        Draw(_cover, target, Color.Clear);
    }

    /// Reads what the window shows, rows from top to bottom.
    public override Color32[] ReadWindow(int width, int height)
    {
        var pixels = new Color32[width * height];
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        fixed (Color32* start = pixels) _gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        for (var row = 0; row < height / 2; row++)
        {
            var upper = pixels.AsSpan(row * width, width);
            var lower = pixels.AsSpan((height - 1 - row) * width, width);
            for (var i = 0; i < width; i++) (upper[i], lower[i]) = (lower[i], upper[i]);
        }
        return pixels;
    }

    public override void Write(Texture texture, int x, int y, int width, int height, ReadOnlySpan<Color32> pixels)
    {
        HasChanged = true;
        Bind(texture, 0);
        // The card counts rows from below. A landscape goes band by band, or its copy would take as much memory again.
        var most = Math.Clamp(BandPixels / width, 1, height);
        if (_rows.Length < width * most) _rows = new Color32[width * most];
        for (var bottom = 0; bottom < height; bottom += most)
        {
            var count = Math.Min(most, height - bottom);
            for (var row = 0; row < count; row++) pixels.Slice((height - 1 - bottom - row) * width, width).CopyTo(_rows.AsSpan(row * width));
            fixed (Color32* start = _rows)
                _gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y + bottom, (uint)width, (uint)count, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        }
    }

    public override void Delete(Texture texture)
    {
        if (texture is RenderTexture { Frame: > 0 } target) _gl.DeleteFramebuffer(target.Frame);
        _gl.DeleteTexture(texture.Handle);
        _bound = 0;
    }

    void Upload(DrawList list)
    {
        _gl.BindVertexArray(_shape);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, list.Vertices, BufferUsageARB.StreamDraw);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, list.Indices, BufferUsageARB.StreamDraw);
        if (list.NeedsExtras)
        {
            _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _extras);
            _gl.BufferData(BufferTargetARB.ArrayBuffer, list.Extras, BufferUsageARB.StreamDraw);
        }
        if (_readsExtras == list.NeedsExtras) return;
        _readsExtras = list.NeedsExtras;
        for (var attribute = 3u; attribute <= 5; attribute++)
            if (_readsExtras) _gl.EnableVertexAttribArray(attribute);
            else _gl.DisableVertexAttribArray(attribute);
    }

    void Bind(Texture texture, int unit)
    {
        if (unit > 0) _gl.ActiveTexture(TextureUnit.Texture0 + unit);
        if (texture.Card != this) Create(texture);
        else if (unit > 0 || texture.Handle != _bound) _gl.BindTexture(TextureTarget.Texture2D, texture.Handle);
        if (unit > 0) _gl.ActiveTexture(TextureUnit.Texture0);
        else _bound = texture.Handle;
    }

    void Create(Texture texture)
    {
        (texture.Card, texture.Handle) = (this, _gl.GenTexture());
        _gl.BindTexture(TextureTarget.Texture2D, texture.Handle);
        _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        var edge = (int)(texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, edge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, edge);
    }

    uint FrameOf(RenderTexture target)
    {
        if (target.Frame != 0) return target.Frame;
        Bind(target, 0);
        target.Frame = _gl.GenFramebuffer();
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, target.Frame);
        _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, target.Handle, 0);
        return target.Frame;
    }

    GlProgram ProgramOf(Material material)
    {
        if (!_programs.TryGetValue(material.Shader, out var program)) _programs[material.Shader] = program = new GlProgram(_gl, material.Shader);
        return program;
    }

    void Switch(EnableCap what, ref bool isOn, bool on)
    {
        if (isOn == on) return;
        isOn = on;
        if (on) _gl.Enable(what);
        else _gl.Disable(what);
    }

    void SetAttribute(uint index, int count, VertexAttribPointerType type, int stride, int offset)
    {
        _gl.VertexAttribPointer(index, count, type, type == VertexAttribPointerType.UnsignedByte, (uint)stride, (void*)offset);
        _gl.EnableVertexAttribArray(index);
    }
}
