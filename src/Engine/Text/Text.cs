using System.Numerics;
using System.Runtime.CompilerServices;

namespace KestovarWords.Engine;

/// A darker edge below the letters of a title. Width counts both sides, drop is how far it hangs lower.
public readonly record struct TextRim(Color Color, float Width, float Drop = 0);

/// Writes plain and rich text in the interface. It lays out only what changed, and draws letters sharply where they rest.
public class Text : Graphic, IPreferredSize
{
    readonly TextLayout _layout = new();
    char[] _characters = [];
    int _length;
    string? _content = "";
    float _fontSize = 44, _minSize = 20, _maxSize = 44;
    FontWeight _weight = FontWeight.Bold;
    TextAlignment _alignment = TextAlignment.Center;
    VerticalAlignment _verticalAlignment = VerticalAlignment.Middle;
    TextRim _rim;
    bool _autoSize, _wrap = true, _balanced, _markup = true;
    bool _read, _placed;
    Rect _room;
    float _usedSize;
    Vector2 _preferred = new(float.NaN);

    int _seenVersion = -1, _movedFrame;
    bool _moving;
    float _density;
    Vector2 _corner;

    public string Content
    {
        get => _content ??= new string(_characters, 0, _length);
        set
        {
            value ??= "";
            if (SetContent(value.AsSpan())) _content = value;
        }
    }

    /// For texts that change all the time: costs no memory. True if the text is a new one.
    public bool SetContent(ReadOnlySpan<char> content)
    {
        if (content.SequenceEqual(_characters.AsSpan(0, _length))) return false;
        if (content.Length > _characters.Length) _characters = new char[Math.Max(content.Length, 16)];
        content.CopyTo(_characters);
        (_length, _content, _read) = (content.Length, null, false);
        Changed();
        return true;
    }

    /// The same for a text put together in place, as in SetContent($"{coins}").
    public bool SetContent(ref DefaultInterpolatedStringHandler content)
    {
        var changed = SetContent(content.Text);
        content.Clear();
        return changed;
    }

    public float FontSize { get => _fontSize; set => Set(ref _fontSize, value); }

    /// Takes the largest size up to the maximum at which the text fits.
    public bool AutoSize { get => _autoSize; set => Set(ref _autoSize, value); }

    public float MinSize { get => _minSize; set => Set(ref _minSize, value); }

    public float MaxSize { get => _maxSize; set => Set(ref _maxSize, value); }

    public FontWeight Weight
    {
        get => _weight;
        set
        {
            if (_weight != value) _read = false;
            Set(ref _weight, value);
        }
    }

    public TextAlignment Alignment { get => _alignment; set => Set(ref _alignment, value); }

    public VerticalAlignment VerticalAlignment { get => _verticalAlignment; set => Set(ref _verticalAlignment, value); }

    /// Whether lines break at the element's width.
    public bool Wrap { get => _wrap; set => Set(ref _wrap, value); }

    /// Lines that break are about as long as each other, so that no word stands alone on the last one.
    public bool Balanced { get => _balanced; set => Set(ref _balanced, value); }

    /// Whether tags are read. Off for what a player has typed.
    public bool Markup
    {
        get => _markup;
        set
        {
            if (_markup != value) _read = false;
            Set(ref _markup, value);
        }
    }

    /// Distance between baselines, 1 for what the typeface asks for.
    public float LineSpacing
    {
        get => _layout.LineSpacing;
        set
        {
            if (_layout.LineSpacing == value) return;
            _layout.LineSpacing = value;
            Changed();
        }
    }

    public TextRim Rim
    {
        get => _rim;
        set
        {
            _rim = value;
            SetVerticesDirty();
        }
    }

    /// Width of the text when only its own line breaks count.
    public float PreferredWidth
    {
        get
        {
            if (float.IsNaN(_preferred.X)) _preferred.X = Measure(float.PositiveInfinity).X;
            return _preferred.X;
        }
    }

    /// Height of the text at the element's present width.
    public float PreferredHeight
    {
        get
        {
            var width = Room.Width;
            if (float.IsNaN(_preferred.Y) || _wrap && width != _room.Width) _preferred.Y = Measure(_wrap ? width : float.PositiveInfinity).Y;
            return _preferred.Y;
        }
    }

    Vector2 IPreferredSize.PreferredSize => new(PreferredWidth, PreferredHeight);

    /// The laid-out glyphs. Their vertices stand in the mesh.
    public TextLayout Layout
    {
        get
        {
            _ = Mesh;
            return _layout;
        }
    }

    /// The mesh as it will be drawn: laid out now if need be. What is changed in it stays until the text itself changes.
    public MeshBuilder Mesh => CurrentMesh();

    /// The font size in use, which automatic sizing may have chosen.
    public float UsedFontSize
    {
        get
        {
            Arrange();
            return _usedSize;
        }
    }

    public override Texture Texture => Atlas.Main.Texture;

    Rect Room => LayoutRect?.Rect ?? default;

    /// Lays the text out without building its mesh, for who needs only places.
    internal TextLayout Arrange()
    {
        var room = Room;
        if (_placed && room == _room) return _layout;
        Read();
        _usedSize = _autoSize ? _layout.LargestSize(_minSize, _maxSize, room.Size, _wrap) : _fontSize;
        var wrap = !_wrap ? TextWrap.None : _balanced ? TextWrap.Balanced : TextWrap.Full;
        _layout.Place(_usedSize, room, wrap, _alignment, _verticalAlignment);
        if (room.Width != _room.Width) _preferred.Y = float.NaN;
        (_room, _placed) = (room, true);
        return _layout;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var glyphs = Arrange().Glyphs;
        var matrix = Transform.LocalToWorld;
        var scale = new Vector2(matrix.M21, matrix.M22).Length();
        if (_seenVersion < 0) _seenVersion = Transform.Version;
        if (_density == 0 && MathF.Abs(scale - 1) > 0.001f) _moving = true;
        // In motion, letters keep the pictures they had: new ones for every frame would fill the atlas.
        if (!_moving) _density = scale * Screen.Scale;
        else if (_density == 0) _density = Screen.Scale;
        // What is drawn on the way is sharp only where the text comes to rest on whole pixels.
        var snaps = !_moving && MathF.Abs(matrix.M12) < 0.0001f && matrix.M11 > 0;
        _corner = snaps ? Screen.FromWorld(matrix.Translation) : default;

        if (_rim.Color.A > 0)
        {
            Color32 rimColor = _rim.Color.WithAlpha(_rim.Color.A * Color.A);
            foreach (ref var glyph in glyphs)
                AddGlyph(mesh, glyph, glyph.Position - new Vector2(0, _rim.Drop), _rim.Width * _density, rimColor);
        }
        Color32 color = Color;
        foreach (ref var glyph in glyphs)
        {
            glyph.FirstVertex = mesh.VertexCount;
            var own = glyph.Color is { } tint ? tint with { A = (byte)(tint.A * Color.A) } : color;
            if (glyph.Glyph.IsPicture) own = new Color32(255, 255, 255, color.A);
            AddGlyph(mesh, glyph, glyph.Position, 0, own);
        }
    }

    /// Once a text has come to rest somewhere else, its letters are set on whole pixels again.
    protected override void OnLateUpdate()
    {
        var version = Transform.Version;
        if (version != _seenVersion)
        {
            _moving |= _seenVersion >= 0;
            (_seenVersion, _movedFrame) = (version, Time.FrameCount);
            return;
        }
        // What drifts stands still in every second frame.
        if (!_moving || Time.FrameCount <= _movedFrame + 1) return;
        _moving = false;
        var matrix = Transform.LocalToWorld;
        var corner = Screen.FromWorld(matrix.Translation) - _corner;
        var density = new Vector2(matrix.M21, matrix.M22).Length() * Screen.Scale;
        // What has shrunk to nothing keeps its letters for when it grows again.
        var stands = density == 0 || corner == new Vector2(MathF.Round(corner.X), MathF.Round(corner.Y)) && density == _density;
        if (!stands) SetVerticesDirty();
    }

    void AddGlyph(MeshBuilder mesh, in TextGlyph glyph, Vector2 pen, float rim, Color32 color)
    {
        if (!glyph.Visible) return;
        var place = _corner + pen * _density;
        var column = MathF.Floor(place.X * GlyphPictures.Steps + 0.5f) / GlyphPictures.Steps;
        var whole = new Vector2(MathF.Floor(column), MathF.Round(place.Y));
        var step = (int)((column - whole.X) * GlyphPictures.Steps);
        if (!GlyphPictures.TryGet(glyph.Glyph, glyph.Size * _density, rim, step, out var picture)) return;

        var min = (whole + picture.Corner - _corner) / _density;
        var max = min + picture.Size / _density;
        var uv = picture.Uv;
        var first = mesh.VertexCount;
        mesh.AddVertex(new Vector3(min.X, max.Y, 0), color, new Vector2(uv.XMin, uv.YMax));
        mesh.AddVertex(new Vector3(max, 0), color, uv.Max);
        mesh.AddVertex(new Vector3(max.X, min.Y, 0), color, new Vector2(uv.XMax, uv.YMin));
        mesh.AddVertex(new Vector3(min, 0), color, uv.Min);
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first + 2, first + 3, first);
    }

    Vector2 Measure(float width)
    {
        Read();
        _placed = false;
        return _layout.Measure(_autoSize ? _maxSize : _fontSize, width);
    }

    void Read()
    {
        if (_read) return;
        _layout.Read(_characters.AsSpan(0, _length), _weight, _markup);
        _read = true;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    void Changed()
    {
        _placed = false;
        _preferred = new Vector2(float.NaN);
        SetVerticesDirty();
        if (Object is not null) Engine.Layout.ChildChanged(Transform);
    }
}
