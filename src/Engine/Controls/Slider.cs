/*
 * Keeps a value within a range and shows it through the anchors of Fill and Handle. Presses and
 * drags go through Follow to NormalizedValue and on to Value, which limits and rounds, moves the
 * parts and only then raises ValueChanged, so listeners find the parts in place.
 */
namespace KestovarWords.Engine;

/// A bar with a value between two ends: shows progress, and can be dragged.
public class Slider : Selectable, IDrag
{
    float _minValue, _maxValue = 1, _value;
    bool _wholeNumbers;

    /// Covers the bar from its left end to the value.
    public LayoutRect? Fill { get; set => Attach(ref field, value); }

    /// Stands at the value.
    public LayoutRect? Handle { get; set => Attach(ref field, value); }

    public event Action<float>? ValueChanged;

    public float MinValue
    {
        get => _minValue;
        set
        {
            _minValue = value;
            Value = _value;
            Show();
        }
    }

    public float MaxValue
    {
        get => _maxValue;
        set
        {
            _maxValue = value;
            // Value returns early if the number stays the same, but its share of the range may
            // differ: 5 of 10 is half, 5 of 20 a quarter. That is why Show follows.
            Value = _value;
            Show();
        }
    }

    public bool WholeNumbers
    {
        get => _wholeNumbers;
        set
        {
            _wholeNumbers = value;
            Value = _value;
        }
    }

    public float Value
    {
        get => _value;
        set
        {
            // Math.Clamp throws if the lower end exceeds the upper, as when MinValue is raised
            // before MaxValue; the value then sits at MinValue.
            value = Math.Clamp(value, _minValue, MathF.Max(_minValue, _maxValue));
            if (_wholeNumbers) value = MathF.Round(value);
            if (value == _value) return;
            _value = value;
            Show();
            ValueChanged?.Invoke(value);
        }
    }

    public float NormalizedValue
    {
        get => _maxValue <= _minValue ? 0 : (_value - _minValue) / (_maxValue - _minValue);
        set => Value = _minValue + (_maxValue - _minValue) * value;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    void Follow(PointerEvent pointer)
    {
        if (!IsInteractable || (Handle ?? Fill)?.Parent is not LayoutRect { Rect: { Width: > 0 } track } bar) return;
        // On a track with XMin -100 and width 200, a pointer at 50 gives 150 / 200 = 0.75.
        var at = bar.InverseTransformPoint(pointer.WorldPosition);
        NormalizedValue = Math.Clamp((at.X - track.XMin) / track.Width, 0, 1);
    }

    void Attach(ref LayoutRect? field, LayoutRect? part)
    {
        field = part;
        Show();
    }

    void Show()
    {
        var at = NormalizedValue;
        if (Fill is { } fill) fill.AnchorMax = fill.AnchorMax with { X = at };
        if (Handle is not { } handle) return;
        // Both anchors move together, so the handle travels without stretching, unlike the fill.
        handle.AnchorMin = handle.AnchorMin with { X = at };
        handle.AnchorMax = handle.AnchorMax with { X = at };
    }
}
