using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A bolt between two points. It flickers, wanders most in its middle, and is gone after a moment.
public sealed class Lightning : Component
{
    double _spawnTime, _timeOfLastInterval;
    float _duration;

    public LineRenderer LineRenderer { get; set; } = null!;

    public int Segments { get; set; } = 10;

    /// Rows of the line's picture, of which each frame shows another one.
    public int TextureSegments { get; set; } = 8;

    /// Seconds from one jolt to the next.
    public float Interval { get; set; } = 0.1f;

    public float NoiseWidth { get; set; } = 1;

    public void Fire(Vector3 start, Vector3 end, float duration)
    {
        LineRenderer.Material = LineRenderer.Material.Copy();
        LineRenderer.PictureShare = 1f / TextureSegments;
        (_spawnTime, _timeOfLastInterval, _duration) = (Time.Now, Time.Now, duration);
        LineRenderer.PointCount = Segments + 1;
        for (var i = 0; i <= Segments; i++) LineRenderer.SetPoint(i, Vector3.Lerp(start, end, (float)i / Segments));
    }

    protected override void OnUpdate()
    {
        if (Time.Now > _spawnTime + _duration) Destroy(Object);
        if (Time.Now > _timeOfLastInterval + Interval)
        {
            _timeOfLastInterval = Time.Now;
            for (var i = 1; i < Segments; i++) Jolt(i);
        }
        LineRenderer.Material.TextureOffset = new Vector2(0, (float)Random.Shared.Next(TextureSegments) / TextureSegments);
    }

    void Jolt(int i)
    {
        var reach = 1 - MathF.Abs((float)i / Segments - 0.5f);
        var jolt = reach * (Random.Shared.NextSingle() - 0.5f) * NoiseWidth;
        LineRenderer.SetPoint(i, LineRenderer.GetPoint(i) + new Vector3(jolt, 0, 0));
    }
}

/// The bolt that strikes the jackpot.
public sealed class LightningTemplate : Template
{
    const int Rows = 8, Length = 128, Height = 32;

    static readonly Color Rim = Color.FromHex("#6FE3FF");

    static readonly Lazy<Texture> Strip = new(Paint);

    protected override SceneObject Build()
    {
        var bolt = new SceneObject("Lightning");
        var line = bolt.Add<LineRenderer>(it => (it.UsesWorldSpace, it.Width, it.Picture) = (true, 170, Strip.Value));
        line.SetColors(Color.White, Color.White);
        return bolt.With<Lightning>(it => (it.LineRenderer, it.TextureSegments, it.Interval, it.NoiseWidth) = (line, Rows, 0.04f, 110));
    }

    /// Rows of light, each with a white core that swells and pales at other places, a bright rim and a soft glow.
    static Texture Paint()
    {
        var strip = new Texture(Length, Rows * Height);
        var pixels = new Color32[Length * Rows * Height];
        for (var y = 0; y < Rows * Height; y++)
            for (var x = 0; x < Length; x++)
            {
                var (row, off) = (y / Height, MathF.Abs((y % Height + 0.5f) / Height * 2 - 1));
                var pulse = 0.75f + 0.25f * MathF.Sin(x * 0.21f + row * 2.3f) * MathF.Sin(x * 0.057f - row * 1.7f);
                var core = Math.Clamp((0.16f * pulse - off) * 12, 0, 1);
                var rim = Math.Clamp((0.3f * pulse - off) * 12, 0, 1);
                var light = MathF.Max(rim, MathF.Pow(1 - off, 3) * 0.55f * pulse);
                pixels[y * Length + x] = new Color32(Byte(Rim.R), Byte(Rim.G), Byte(Rim.B), (byte)(light * 255));

                byte Byte(float rimColor) => (byte)((rimColor + (1 - rimColor) * core) * light * 255);
            }
        strip.Write(0, 0, strip.Width, strip.Height, pixels);
        return strip;
    }
}
