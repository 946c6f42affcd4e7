using System.Numerics;

namespace KestovarWords.Engine;

/// Draws the interface below its object, in the order of the tree. What has no canvas above it is neither drawn nor hit.
/// A canvas without a parent fits itself to the window.
public sealed class Canvas : Layered, ISorted
{
    bool _fillsWindow;

    /// A canvas inside another is sorted on its own only with this.
    public bool OverrideSorting
    {
        get;
        set
        {
            field = value;
            if (ActiveAndEnabled) GameLoop.Current.TreeVersion++;
        }
    }

    public int SortingLayer { get; set; }

    public int SortingOrder { get; set; }

    /// Whether the pointer finds what this canvas draws.
    public bool ReceivesInput { get; set; } = true;

    /// Covers the whole window, also where it is wider than the canvas of 1440 units.
    public bool FillsWindow
    {
        get => _fillsWindow;
        set
        {
            _fillsWindow = value;
            if (ActiveAndEnabled) Fit();
        }
    }

    /// The canvas that decides where this one lies in the order: itself, or the nearest one above that is sorted on its own.
    public Canvas Sorter => OverrideSorting || GetAbove() is not { } above ? this : above.Sorter;

    protected override void OnEnable()
    {
        Screen.ResolutionChanged += Fit;
        Fit();
    }

    protected override void OnDisable() => Screen.ResolutionChanged -= Fit;

    void Fit()
    {
        if (Transform.Parent != null || LayoutRect is not { } rect) return;
        var visible = Screen.VisibleSize;
        rect.Pivot = rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.SizeDelta = FillsWindow ? visible : visible with { X = Screen.CanvasSize.X };
        rect.AnchoredPosition = Vector2.Zero;
    }

    Canvas? GetAbove() => Transform.Parent?.Object.GetInParent<Canvas>();
}
