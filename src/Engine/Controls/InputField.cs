/*
 * Holds an editable string with a caret and an anchor, between which the selection lies. A pointer
 * press focuses an interactable field and places the caret, drags extend the selection, and typed
 * text and keys come in through `ITypingTarget`. Edits by typing run through `Replace`,
 * assignments through `SetWithoutNotify`; both clean the text and keep to the limit. Changes end
 * in `Show`, which updates the text, scrolls it, and hands the selection to `TextCaret` for
 * drawing.
 */
using System.Numerics;

namespace KestovarWords.Engine;

/// A field to type into, with a caret, a selection and the clipboard.
public class InputField : Selectable, ITypingTarget, IDrag
{
    string _value = "";
    /// <summary>
    /// Indices into `_value`, from 0 to its length. Equal means no selection; the anchor may lie on
    /// either side of the caret.
    /// </summary>
    int _caret, _anchor;
    /// <summary>
    /// Where the text lay when first shown; scrolling is measured from here, so it must be taken
    /// before the text is moved.
    /// </summary>
    Vector2? _rest;
    TextCaret? _cursor;
    Text? _text;

    /// Shows what was typed. It fills a masked rectangle, in which it moves so that the caret can be seen.
    public Text? Text
    {
        get => _text;
        set
        {
            _text = value;
            if (value == null) return;
            (value.Markup, value.Wrap) = (false, MultiLine);
            Show();
        }
    }

    /// Shown while nothing is typed.
    public Text? Placeholder { get; set => Assign(ref field, value); }

    /// Shown while the field takes the typing.
    public Graphic? Frame { get; set => Assign(ref field, value); }

    public Color CaretColor { get; set; } = Color.Black;

    public int CharacterLimit { get; set; }

    /// Whether Enter begins a new line instead of submitting.
    public bool MultiLine
    {
        get;
        set
        {
            field = value;
            if (_text != null) _text.Wrap = value;
        }
    }

    /// Where Tab leads.
    public InputField? Next { get; set; }

    public bool IsFocused => ReferenceEquals(Keyboard.Focus, this);

    public event Action<string>? ValueChanged;

    public event Action<string>? Submitted;

    public string Value
    {
        get => _value;
        set
        {
            if (SetWithoutNotify(value)) ValueChanged?.Invoke(_value);
        }
    }

    public bool SetWithoutNotify(string value)
    {
        value = Clean(value);
        if (CharacterLimit > 0) value = Start(value, CharacterLimit);
        var changed = value != _value;
        _value = value;
        (_caret, _anchor) = (Math.Min(_caret, value.Length), Math.Min(_anchor, value.Length));
        Show();
        return changed;
    }

    public void Focus()
    {
        if (!IsInteractable || IsFocused) return;
        Keyboard.Focus = this;
        // Paired with the removal in `LoseFocus`. The check of `IsFocused` above keeps a focused
        // field from subscribing twice.
        PointerInput.PressedOn += LoseFocusElsewhere;
        Show();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Focus();
        MoveTo(IndexAt(pointer), extend: false);
    }

    public void OnDrag(PointerEvent pointer) => MoveTo(IndexAt(pointer), extend: true);

    void ITypingTarget.Type(string text) => Replace(text);

    void ITypingTarget.Press(Key key, bool extend)
    {
        switch (key)
        {
            // A selection collapses to its near edge instead of moving on: with anchor 2 and caret
            // 5, Left goes to 2 and Right to 5.
            case Key.Left: MoveTo(_caret != _anchor && !extend ? Math.Min(_caret, _anchor) : Step(_caret, -1), extend); break;
            case Key.Right: MoveTo(_caret != _anchor && !extend ? Math.Max(_caret, _anchor) : Step(_caret, 1), extend); break;
            case Key.Up: MoveLine(-1, extend); break;
            case Key.Down: MoveLine(1, extend); break;
            // The search starts before the caret, so 0 needs its own case. With "ab\ncd" and caret
            // 4 the break is found at 2, and the caret goes to 3; no break gives -1 + 1 = 0.
            case Key.Home: MoveTo(_caret == 0 ? 0 : _value.LastIndexOf('\n', _caret - 1) + 1, extend); break;
            case Key.End: MoveTo(_value.IndexOf('\n', _caret) is >= 0 and var end ? end : _value.Length, extend); break;
            case Key.SelectAll: (_anchor, _caret) = (0, _value.Length); Show(); break;
            case Key.Backspace: Remove(-1); break;
            case Key.Delete: Remove(1); break;
            case Key.Enter when MultiLine: Replace("\n"); break;
            case Key.Enter: Submitted?.Invoke(_value); break;
            case Key.Tab: Next?.Focus(); break;
            case Key.Paste: Replace(Clipboard.Read()); break;
            case Key.Copy when _caret != _anchor: Clipboard.Write(Selected); break;
            case Key.Cut when _caret != _anchor: Clipboard.Write(Selected); Replace(""); break;
        }
    }

    void ITypingTarget.LoseFocus()
    {
        PointerInput.PressedOn -= LoseFocusElsewhere;
        _anchor = _caret;
        if (!IsDestroyed) Show();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (IsFocused) Keyboard.Focus = null;
    }

    string Selected => _value[Math.Min(_caret, _anchor)..Math.Max(_caret, _anchor)];

    void LoseFocusElsewhere(SceneObject? pressed)
    {
        if (pressed == null || !pressed.Transform.IsChildOf(Transform)) Keyboard.Focus = null;
    }

    void Replace(string text)
    {
        text = Clean(text);
        var (start, end) = (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));
        // The selected text makes room too: limit 10, length 9 and 3 selected leave 10 - 9 + 3 =
        // 4.
        if (CharacterLimit > 0) text = Start(text, CharacterLimit - _value.Length + end - start);
        if (text.Length == 0 && start == end) return;
        _value = string.Concat(_value.AsSpan(0, start), text, _value.AsSpan(end));
        _caret = _anchor = start + text.Length;
        Show();
        ValueChanged?.Invoke(_value);
    }

    void Remove(int direction)
    {
        // Selects the neighbouring sign for `Replace` to delete. Where the text ends in that
        // direction, `Step` stays put and nothing happens.
        if (_caret == _anchor) _anchor = Step(_caret, direction);
        Replace("");
    }

    int Step(int from, int direction)
    {
        var to = Math.Clamp(from + direction, 0, _value.Length);
        // Keeps the caret out of surrogate pairs: if a pair fills indices 1 and 2, a step right
        // from 1 lands on 3.
        return CutsSign(_value, to) ? to + direction : to;
    }

    /// As much of a text as there is room for.
    static string Start(string text, int room)
    {
        var end = Math.Clamp(room, 0, text.Length);
        return text[..(CutsSign(text, end) ? end - 1 : end)];
    }

    /// Whether an index lies between the two halves of one sign.
    static bool CutsSign(string text, int index) => index > 0 && index < text.Length && char.IsSurrogatePair(text[index - 1], text[index]);

    /// <summary>
    /// The column is taken from the caret's present place each time, so passing through a short
    /// line loses it. Above the first line leads to the start of the text, below the last to its
    /// end.
    /// </summary>
    void MoveLine(int direction, bool extend)
    {
        if (_text == null) return;
        var layout = _text.Arrange();
        var (place, line) = layout.CaretAt(_caret);
        var target = line + direction;
        if (target < 0 || target >= layout.Lines.Count) MoveTo(target < 0 ? 0 : _value.Length, extend);
        else MoveTo(layout.IndexAt(new Vector2(place.X, layout.Lines[target].Position.Y), _value.Length), extend);
    }

    void MoveTo(int index, bool extend)
    {
        _caret = index;
        if (!extend) _anchor = index;
        Show();
    }

    int IndexAt(PointerEvent pointer)
    {
        if (_text == null) return _value.Length;
        var local = _text.Transform.InverseTransformPoint(pointer.WorldPosition);
        return _text.Arrange().IndexAt(new Vector2(local.X, local.Y), _value.Length);
    }

    string Clean(string text)
    {
        // A "\r\n" shrinks to "\n" first, so that a single-line field gets one space for it.
        text = text.Replace("\r", "").Replace('\t', ' ');
        return MultiLine ? text : text.Replace('\n', ' ');
    }

    void Assign<T>(ref T field, T value)
    {
        field = value;
        Show();
    }

    void Show()
    {
        if (Frame != null) Frame.Enabled = IsFocused;
        if (Placeholder != null) Placeholder.Enabled = _value.Length == 0;
        if (_text is not { LayoutRect: { } rect }) return;
        _text.Content = _value;
        _rest ??= rect.AnchoredPosition;
        if (_cursor == null)
        {
            _cursor = SceneObject.WithRect("Caret", _text.Transform).Add<TextCaret>();
            _cursor.CatchesInput = false;
            // With the same pivot and extent, caret and text share local coordinates, so that
            // places from the text's layout can be drawn unchanged.
            _cursor.LayoutRect!.Pivot = rect.Pivot;
            _cursor.LayoutRect.Stretch();
        }
        _cursor.Color = CaretColor;
        _cursor.Show(_text, _anchor, _caret, IsFocused);

        // The text moves as far as it must for the caret to stay in sight.
        var (caret, line) = _text.Arrange().CaretAt(_caret);
        var (room, size) = (rect.Rect, _text.FontSize);
        // Clamping the present offset, not zero, moves the text only when the caret leaves the
        // room. With a room from 0 to 100 and the caret at 130, the bounds are -130 and -30, so 0
        // becomes -30.
        var offset = rect.AnchoredPosition - _rest.Value;
        // A whole line must fit, from 0.35 font sizes below the baseline to 1.05 above, so the
        // rectangle has to be at least 1.4 font sizes high for the bounds to be in order.
        if (MultiLine) offset.Y = Math.Clamp(offset.Y, room.YMin - (caret.Y - size * 0.35f), room.YMax - (caret.Y + size * 1.05f));
        else offset.X = Math.Clamp(offset.X, room.XMin - caret.X, room.XMax - caret.X);
        if (_value.Length == 0 || line == 0 && MultiLine) offset = Vector2.Zero;
        rect.AnchoredPosition = _rest.Value + offset;
    }
}

/// Shows where typing goes on, and what is selected.
sealed class TextCaret : Graphic
{
    const float Width = 5;
    const float BlinkTime = 0.55f;
    const float SelectionAlpha = 0.25f;

    Text? _text;
    int _from, _to;
    double _shownAt;
    bool _focused, _lit;

    public void Show(Text text, int from, int to, bool focused)
    {
        (_text, _from, _to, _focused, _lit) = (text, Math.Min(from, to), Math.Max(from, to), focused, true);
        // Blinking starts anew with each call, so the caret is visible right after typing or
        // moving.
        _shownAt = Time.UnscaledNow;
        SetVerticesDirty();
    }

    protected override void OnUpdate()
    {
        if (!_focused) return;
        // Even spans are lit: 0.4 s falls in span 0, 0.7 s in span 1 and is dark, 1.2 s in span 2.
        var lit = (int)((Time.UnscaledNow - _shownAt) / BlinkTime) % 2 == 0;
        if (lit == _lit) return;
        _lit = lit;
        SetVerticesDirty();
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (!_focused || _text is null) return;
        var layout = _text.Arrange();
        var (start, firstLine) = layout.CaretAt(_from);
        if (_from == _to)
        {
            if (_lit) Add(start.X - Width / 2, start.X + Width / 2, start.Y, Color);
            return;
        }
        var (end, lastLine) = layout.CaretAt(_to);
        for (var i = firstLine; i <= lastLine; i++)
        {
            var line = layout.Lines[i];
            // The first line starts at the selection's start, the last ends at its end; lines
            // between are covered whole.
            Add(i == firstLine ? start.X : line.Position.X, i == lastLine ? end.X : line.Position.X + line.Width, line.Position.Y, Color.WithAlpha(SelectionAlpha));
        }

        void Add(float left, float right, float baseline, Color color)
        {
            var size = _text.UsedFontSize;
            mesh.AddQuad(new Rect(left, baseline - size * 0.25f, right - left, size * 1.15f), default, color);
        }
    }
}
