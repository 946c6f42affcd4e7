using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A strip of light behind something that flies: as wide as a share of it at its head, and nothing at the end of its way.
public sealed class Trail : Component
{
    const int Points = 48;

    static readonly AnimationCurve Taper = AnimationCurve.Linear((0, 0), (1, 1));

    readonly (Vector3 Place, double Time)[] _way = new (Vector3, double)[Points];
    int _length;

    /// Whom the trail follows. It rests while he is hidden.
    public Transform Head { get; set; } = null!;

    public LineRenderer Line { get; set; } = null!;

    /// Width at the head while he has his own size.
    public float Width { get; set; }

    /// How long a place stays in the trail.
    public float Seconds { get; set; }

    protected override void OnEnable()
    {
        _length = 0;
        Line.SetColors(ThemePalette.Get(LevelThemeColor.LetterRocket1).WithAlpha(0), ThemePalette.Get(LevelThemeColor.LetterRocket0));
    }

    protected override void OnLateUpdate()
    {
        while (_length > 0 && Time.Now - _way[0].Time > Seconds) Forget();
        if (Head.Object.Active)
        {
            if (_length == Points) Forget();
            _way[_length++] = (Head.Position, Time.Now);
        }
        Line.Width = Width * Head.LocalScale.Y;
        if (Line.PointCount == 0 && _length == 0) return;
        Line.PointCount = _length;
        for (var i = 0; i < _length; i++) Line.SetPoint(i, _way[i].Place);
    }

    void Forget() => Array.Copy(_way, 1, _way, 0, --_length);

    /// Belongs behind the one who flies.
    public static SceneObject Behind(SceneObject head, float width, float seconds = 0.45f)
    {
        var trail = SceneObject.WithRect("Trail");
        var strip = trail.Add<LineRenderer>(it => (it.UsesWorldSpace, it.WidthCurve, it.HasRoundCaps) = (true, Taper, true));
        return trail.With<Trail>(it => (it.Head, it.Line, it.Width, it.Seconds) = (head.Transform, strip, width, seconds));
    }
}
