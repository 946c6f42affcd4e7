/*
 * Draws a finished DrawList with plain GL calls, so that its cost can be set against the engine's.
 * The constructor copies the list, builds the program and binds program, buffers and blend
 * function. Draw relies on those bindings and only uploads the data and walks the runs. A GL
 * context must be current when an instance is made and used.
 */
using KestovarWords.Engine;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace KestovarWords.Benchmark;

/// The same picture with the fewest GL calls that can show it: the yardstick for the engine's frame.
sealed unsafe class BareDrawing
{
    /// <summary>
    /// Maps pixels to GL's range of -1 to 1: with a width of 540, x = 270 gives 0. The colour is
    /// multiplied by its alpha here because the blend function expects that.
    /// </summary>
    const string Vertex = """
        #version 330 core
        layout(location = 0) in vec3 place; layout(location = 1) in vec4 color; layout(location = 2) in vec2 uvIn;
        uniform vec2 size; out vec4 tint; out vec2 uv;
        void main() { gl_Position = vec4(place.xy * 2 / size - 1, 0, 1); tint = vec4(color.rgb * color.a, color.a); uv = uvIn; }
        """;

    const string Fragment = """
        #version 330 core
        in vec4 tint; in vec2 uv; uniform sampler2D picture; out vec4 result;
        void main() { result = texture(picture, uv) * tint; }
        """;

    readonly GL _gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
    readonly DrawnVertex[] _corners;
    readonly int[] _order;
    readonly DrawRun[] _runs;
    readonly uint _program, _shape, _vertices, _indices;

    public BareDrawing(DrawList picture)
    {
        (_corners, _order, _runs) = ([.. picture.Vertices], [.. picture.Indices], [.. picture.Runs]);
        _program = _gl.CreateProgram();
        foreach (var (type, source) in new[] { (ShaderType.VertexShader, Vertex), (ShaderType.FragmentShader, Fragment) })
        {
            var shader = _gl.CreateShader(type);
            _gl.ShaderSource(shader, source);
            _gl.CompileShader(shader);
            _gl.AttachShader(_program, shader);
        }
        _gl.LinkProgram(_program);
        _gl.UseProgram(_program);
        // A uniform goes to the program in use, so UseProgram comes first. The size is read only
        // here; a later resize would not reach the shader.
        _gl.Uniform2(_gl.GetUniformLocation(_program, "size"), Screen.Width, (float)Screen.Height);
        (_shape, _vertices, _indices) = (_gl.GenVertexArray(), _gl.GenBuffer(), _gl.GenBuffer());
        _gl.BindVertexArray(_shape);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        // The vertex array remembers this binding, so it has to be bound before.
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        // Each vertex takes 24 bytes: 12 for the place, 4 for the colour, 8 for the picture
        // coordinates. The numbers must follow the layout of DrawnVertex.
        _gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, 24, null);
        _gl.VertexAttribPointer(1, 4, VertexAttribPointerType.UnsignedByte, true, 24, (void*)12);
        _gl.VertexAttribPointer(2, 2, VertexAttribPointerType.Float, false, 24, (void*)16);
        for (var i = 0u; i < 3; i++) _gl.EnableVertexAttribArray(i);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    /// The program, the shape and the buffers are bound once: nobody else draws meanwhile.
    public void Draw()
    {
        _gl.BufferData(BufferTargetARB.ArrayBuffer, (ReadOnlySpan<DrawnVertex>)_corners, BufferUsageARB.StreamDraw);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, (ReadOnlySpan<int>)_order, BufferUsageARB.StreamDraw);
        foreach (var run in _runs)
        {
            if (run.Material.Blends) _gl.Enable(EnableCap.Blend);
            else _gl.Disable(EnableCap.Blend);
            _gl.BindTexture(TextureTarget.Texture2D, run.Texture.Handle);
            // GL wants the offset in bytes: a run that begins at index 6 begins at byte 24.
            _gl.DrawElements(PrimitiveType.Triangles, (uint)run.IndexCount, DrawElementsType.UnsignedInt, (void*)(run.FirstIndex * sizeof(int)));
        }
    }
}
