/*
 * Shows one crossword cell and turns touches on it into callbacks, while the tiles of a word are
 * grouped so that they shrink and grow back together. SetState keeps the cell and hands its flags
 * to Tile, which does the drawing. A press runs the click action, then the listeners, then the
 * extra down action; a release runs the listeners and the up action. GameGridWords joins in
 * through those listeners. Call SetOnClick before AddGridTile, because it empties the listener
 * lists and would cut the tile off from its word.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.OlderLevels;

/// Shows a cell and says when it is touched. Nothing happens on cells without a letter.
public sealed class GameGridTile : Component, IPointerDown, IPointerUp
{
    readonly List<Action<GameGridCellData>> _downListeners = [], _upListeners = [];
    Action? _onClick, _onDown, _onUp;

    public Tile Tile { get; set; } = null!;
    public BoxCollider Collider { get; set; } = null!;
    public Color RowOrColUnselectedColor { get; set; } = Color.White;
    public float DownScale { get; set; }
    public float ScaleTweenSeconds { get; set; }

    public GameGridCellData Cell { get; private set; }

    /// <summary>
    /// The collider's area, with the position moved by the offset as its centre. A centre of (10,
    /// 20) and a size of (4, 6) give a rectangle that starts at (8, 17).
    /// </summary>
    public Rect Bounds
    {
        get
        {
            var place = Transform.Position;
            var (center, size) = (new Vector2(place.X, place.Y) + Collider.Offset, Collider.Size);
            return new Rect(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);
        }
    }

    public void SetState(GameGridCellData cell)
    {
        Cell = cell;
        Tile.ToggleFillable(cell.Type != CellType.Unfillable);
        Tile.ToggleVertical(cell.Type == CellType.Vertical);
        Tile.ToggleFilled(cell.Filled);
        Tile.ToggleSelected(cell.RowOrColumnSelected);
        // The cell data is not asked about completion, so each new state takes the completed look
        // away.
        Tile.ToggleCompleted(false);
        Tile.SetTileCharacter(cell.Character);
    }

    /// <summary>
    /// The index is captured here, so a tile that moves to another place in the grid needs a new
    /// call.
    /// </summary>
    public void SetOnClick(int index, Action<int> onClick, Action? onDown = null, Action? onUp = null)
    {
        (_onClick, _onDown, _onUp) = (() => onClick(index), onDown, onUp);
        _downListeners.Clear();
        _upListeners.Clear();
    }

    public void SetAdditionalOnClick(Action<GameGridCellData> onDown, Action<GameGridCellData> onUp)
    {
        _downListeners.Add(onDown);
        _upListeners.Add(onUp);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (Cell.Type == CellType.Unfillable) return;
        Tweens.Cancel(Transform);
        // The click comes before the listeners because it may select the word through SetState.
        // Cell is read again for each listener, so they see the new selection.
        _onClick?.Invoke();
        // The copy lets a listener add to or clear the list; changing a list while it is
        // enumerated would throw.
        foreach (var listener in _downListeners.ToArray()) listener(Cell);
        _onDown?.Invoke();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (Cell.Type == CellType.Unfillable) return;
        foreach (var listener in _upListeners.ToArray()) listener(Cell);
        _onUp?.Invoke();
    }

    public void SetLayout(GridConfig layout)
    {
        Tile.SetSprites(layout.Cell, layout.SelectedCell, layout.SelectedCellGlow);
        Tile.SetFontSize(layout.FontSize);
        Tile.SetFontPosition(layout.FontAdjustingPosition);
        (Collider.Size, Collider.Offset) = (layout.ColliderSize, layout.ColliderOffset);
    }

    public void SetAsFilled() => Tile.ToggleFilled(true);

    public void Pulse() => Tile.Pulse();

    public void Disappear() => Tile.Disappear();

    public void PrepareToDisappear()
    {
        Tile.SetTileColor(RowOrColUnselectedColor);
        Tile.PrepareToDisappear();
    }

    public void SetTileOrder(int order) => Tile.SetTileOrderLayer(order);
}

/// The tiles of one word give way together when one of them is pressed.
public sealed class GameGridWords(string puzzleId)
{
    const float DownScale = 0.9f, ScaleTweenSeconds = 0.15f;

    readonly List<GameGridTile> _gameGridTiles = [];

    public string PuzzleId => puzzleId;

    public IEnumerable<SceneObject> GetObjectOfTile => _gameGridTiles.Select(static tile => tile.Object);

    public void AddGridTile(GameGridTile tile)
    {
        // A second subscription would run the word's tweens twice for one press.
        if (_gameGridTiles.Contains(tile)) return;
        tile.SetAdditionalOnClick(OnDown, OnUp);
        _gameGridTiles.Add(tile);
    }

    /// Across its own direction.
    void OnDown(GameGridCellData pressed)
    {
        foreach (var tile in _gameGridTiles)
        {
            // Running tweens are cancelled for the whole word, but only selected cells are shrunk.
            // A cell where two words cross has both ids and shrinks on both axes.
            Tweens.Cancel(tile.Transform);
            if (!tile.Cell.RowOrColumnSelected) continue;
            if (tile.Cell.HasHorizontalId) Tweens.ScaleY(tile.Transform, DownScale, ScaleTweenSeconds);
            if (tile.Cell.HasVerticalId) Tweens.ScaleX(tile.Transform, DownScale, ScaleTweenSeconds);
        }
    }

    void OnUp(GameGridCellData released)
    {
        // Both axes go back to 1 without a look at the selection, so a tile that lost it during
        // the press is restored too.
        foreach (var tile in _gameGridTiles)
        {
            Tweens.Cancel(tile.Transform);
            Tweens.ScaleX(tile.Transform, 1, ScaleTweenSeconds);
            Tweens.ScaleY(tile.Transform, 1, ScaleTweenSeconds);
        }
    }
}
