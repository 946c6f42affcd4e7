/*
 * Places cell views on a grid centred on its own origin, and derives from their squares the walls
 * behind them and the frame round the selected word. Init must run before SetItem, since positions
 * are worked out from Rect. Each placed cell only marks the wall as old, so a whole level costs
 * one rebuild at the next late update, while the frame is measured again at each one.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Crossword;

/// Holds the cells' views in their squares, with the wall behind them and the frame round the selected word.
public sealed class GridContainer : Component
{
    const float RowDepth = 0.1f;

    readonly Dictionary<(int X, int Y), IView> _cells = [];
    bool _wallIsOld;

    public Vector2 CellSize { get; set; } = new(150);

    public Rect Rect { get; private set; }

    /// Edges of all walls lie below all walls, so that words join where they cross.
    public Transform Edges { get; set; } = null!;

    public Transform Walls { get; set; } = null!;

    public LayoutRect Frame { get; set; } = null!;

    public void Init(int sizeX, int sizeY)
    {
        Rect = new Rect(0, 0, CellSize.X * sizeX, CellSize.Y * sizeY);
        // Forgets the views without releasing them; each cell's controller returns its own to the
        // pool.
        _cells.Clear();
        _wallIsOld = true;
    }

    public void SetItem(IView view, int x, int y)
    {
        view.SetParent(Transform, worldPositionStays: false);
        view.Transform.LocalScale = Vector3.One;
        var left = CellSize.X * x - (Rect.Width - CellSize.X) / 2;
        var top = CellSize.Y * -y + (Rect.Height - CellSize.Y) / 2;
        // The column's share of the depth stays below one RowDepth, so cells are ordered by row,
        // then by column: in five columns, x = 2 and y = 1 give -0.1 - 0.5 * 0.1 = -0.15.
        view.Transform.LocalPosition = new Vector3(left, top, -y * RowDepth - (left + Rect.Width / 2) / Rect.Width * RowDepth);
        _cells[(x, y)] = view;
        _wallIsOld = true;
    }

    protected override void OnLateUpdate()
    {
        if (_wallIsOld) BuildWall();
        PlaceFrame();
    }

    /// A wall for every row and column of neighbouring cells: that is a word.
    void BuildWall()
    {
        // The loops below rely on each destroyed child leaving ChildCount at once.
        _wallIsOld = false;
        while (Edges.ChildCount > 0) EngineObject.DestroyImmediate(Edges[0].Object);
        while (Walls.ChildCount > 0) EngineObject.DestroyImmediate(Walls[0].Object);
        foreach (var (x, y) in _cells.Keys)
        {
            AddRun(x, y, 1, 0);
            AddRun(x, y, 0, 1);
        }
    }

    void AddRun(int x, int y, int stepX, int stepY)
    {
        // Only the first cell of a run goes on, or a word would get a wall from each of its cells.
        if (_cells.ContainsKey((x - stepX, y - stepY))) return;
        var length = 1;
        while (_cells.ContainsKey((x + stepX * length, y + stepY * length))) length++;
        if (length == 1) return;
        var size = CellSize * new Vector2(stepX > 0 ? length : 1, stepY > 0 ? length : 1);
        // Four cells across have their centre 1.5 squares right of the first; stepY is negated
        // because rows count downwards.
        var center = Middle(x, y) + new Vector2(stepX, -stepY) * CellSize * ((length - 1) / 2f);
        foreach (var (part, layer) in new[] { ("wall-edge", Edges), ("wall", Walls) })
        {
            var wall = Build.Part(part, size.X, size.Y).Under(layer.Object);
            wall.LayoutRect!.AnchoredPosition = center;
        }
    }

    Vector2 Middle(int x, int y) => new(CellSize.X * x - (Rect.Width - CellSize.X) / 2, -CellSize.Y * y + (Rect.Height - CellSize.Y) / 2);

    void PlaceFrame()
    {
        // With no selected cell, min stays above max, which hides the frame below.
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var ((x, y), view) in _cells)
        {
            if (view is not BaseLetterView { IsInSelectedWord: true }) continue;
            var middle = Middle(x, y);
            (min, max) = (Vector2.Min(min, middle), Vector2.Max(max, middle));
        }
        var visible = min.X <= max.X;
        if (Frame.Object.ActiveSelf != visible) Frame.Object.SetActive(visible);
        if (!visible) return;
        Frame.AnchoredPosition = (min + max) / 2;
        // Middles lie half a cell inside the outer edges, so four cells across give 450 + 150 by 0
        // + 150.
        Frame.SizeDelta = max - min + CellSize;
    }
}
