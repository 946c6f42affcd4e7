using System.Numerics;
using Silk.NET.OpenGL;

namespace KestovarWords.Engine;

/// A shader in use, and the values that it asks materials and globals for.
sealed class GlProgram
{
    readonly GL _gl;
    readonly uint _handle;
    readonly int _pixelToClip, _time;
    readonly (string Name, int Location, UniformType Type)[] _values;
    readonly (string Name, int Unit)[] _textures;

    public GlProgram(GL gl, string name)
    {
        _gl = gl;
        _handle = gl.CreateProgram();
        var (vertex, fragment) = (Compile(ShaderType.VertexShader, "common.vert"), Compile(ShaderType.FragmentShader, name + ".frag"));
        gl.AttachShader(_handle, vertex);
        gl.AttachShader(_handle, fragment);
        gl.LinkProgram(_handle);
        if (gl.GetProgram(_handle, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException($"The shader \"{name}\" can't be linked: {gl.GetProgramInfoLog(_handle)}");
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        gl.UseProgram(_handle);

        List<(string, int, UniformType)> values = [];
        List<(string, int)> textures = [];
        var count = gl.GetProgram(_handle, ProgramPropertyARB.ActiveUniforms);
        for (var i = 0u; i < count; i++)
        {
            var uniform = gl.GetActiveUniform(_handle, i, out _, out UniformType type);
            var location = gl.GetUniformLocation(_handle, uniform);
            if (type != UniformType.Sampler2D) values.Add((uniform, location, type));
            else if (uniform != "picture")
            {
                gl.Uniform1(location, textures.Count + 1);
                textures.Add((uniform, textures.Count + 1));
            }
        }
        _pixelToClip = gl.GetUniformLocation(_handle, "pixelToClip");
        _time = gl.GetUniformLocation(_handle, "time");
        _values = [.. values.Where(value => value.Item1 is not ("pixelToClip" or "time"))];
        _textures = [.. textures];
    }

    public void Use(Material material, Vector2 size, Action<Texture, int> bind)
    {
        _gl.UseProgram(_handle);
        _gl.Uniform2(_pixelToClip, 2 / size.X, 2 / size.Y);
        if (_time >= 0) _gl.Uniform1(_time, (float)Time.Now);
        foreach (var (name, location, type) in _values)
        {
            if (!material.TryGetValue(name, out var value)) ShaderGlobals.TryGetValue(name, out value);
            if (type == UniformType.Float) _gl.Uniform1(location, value.X);
            else if (type == UniformType.FloatVec2) _gl.Uniform2(location, value.X, value.Y);
            else _gl.Uniform4(location, value.X, value.Y, value.Z, value.W);
        }
        foreach (var (name, unit) in _textures) bind(material.GetTexture(name) ?? Texture.White, unit);
    }

    uint Compile(ShaderType type, string file)
    {
        using var stream = typeof(GlProgram).Assembly.GetManifestResourceStream("Shaders/" + file) ?? throw new FileNotFoundException($"There is no shader file \"{file}\".");
        using var reader = new StreamReader(stream);
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, reader.ReadToEnd());
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException($"The shader \"{file}\" can't be compiled: {_gl.GetShaderInfoLog(shader)}");
        return shader;
    }
}
