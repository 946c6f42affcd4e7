/*
 * Drives a row's tiles together: layout, clicks, state, pulsing and the closing animation.
 * SetState hands each tile its cell and remembers whether the row is selected or complete, which
 * Pulse relies on later. For the ending, PrepareTilesForDisappearance comes before DisappearTiles.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.OlderLevels;

/// The tiles of one row.
public sealed class GameGridRow : Component
{
    const float DisappearEvery = 0.05f, Depth = 0.01f;

    bool _isSelected, _isComplete;

    public IReadOnlyList<GameGridTile> Tiles { get; set; } = [];
    public float DownScale { get; set; } = 0.9f;
    public float ScaleTweenSeconds { get; set; } = 0.15f;

    public int TilesCount => Tiles.Count;

    public void SetState(IReadOnlyList<GameGridCellData> cells)
    {
        // A scale tween still running would overwrite the reset on the next line.
        Tweens.Cancel(Transform);
        Transform.LocalScale = Vector3.One;
        // Needs at least one cell per tile, as a shorter list throws here.
        for (var i = 0; i < Tiles.Count; i++) Tiles[i].SetState(cells[i]);
        (_isSelected, _isComplete) = (cells.All(static cell => cell.RowOrColumnSelected), cells.All(static cell => cell.Filled));
    }

    /// <summary>
    /// The callback receives the tile's index. The scale settings are copied to the tiles here, so
    /// set them on the row first.
    /// </summary>
    public void SetOnClick(Action<int> onClick)
    {
        for (var i = 0; i < Tiles.Count; i++)
        {
            Tiles[i].SetOnClick(i, onClick);
            (Tiles[i].DownScale, Tiles[i].ScaleTweenSeconds) = (DownScale, ScaleTweenSeconds);
        }
    }

    public void SetupRow(GridConfig layout)
    {
        for (var i = 0; i < Tiles.Count; i++)
        {
            // With a cell width of 150 and a spacing of 10, tile 2 lands at x 320 and depth 0.02.
            Tiles[i].Transform.LocalPosition = new Vector3((layout.CellWidth + layout.SpacingX) * i, 0, Depth * i);
            Tiles[i].SetLayout(layout);
        }
    }

    /// <summary>
    /// Positions come in tile order, whatever the order of the indices: 3 and 1 give tile 1, then
    /// tile 3. Indices without a tile are skipped.
    /// </summary>
    public IReadOnlyList<Vector3> GetTilePositions(IReadOnlyCollection<int> indices) =>
        [.. Enumerable.Range(0, Tiles.Count).Where(indices.Contains).Select(i => Tiles[i].Transform.Position)];

    public SceneObject GetTileObject(int index) => Tiles[index].Object;

    public void AnimateTile(int index)
    {
        Tiles[index].SetAsFilled();
        SoundManager.PlaySound(Sounds.LetterReveal[Random.Shared.Next(Sounds.LetterReveal.Length)]);
    }

    public void Pulse()
    {
        if (_isSelected || _isComplete) return;
        foreach (var tile in Tiles) tile.Pulse();
    }

    public void PrepareTilesForDisappearance()
    {
        foreach (var tile in Tiles) tile.PrepareToDisappear();
    }

    public void DisappearTiles() => DisappearAsync().AvoidUnobserved();

    public void SetTilesOrder(int order)
    {
        foreach (var tile in Tiles) tile.SetTileOrder(order);
    }

    async Task DisappearAsync()
    {
        foreach (var tile in Tiles)
        {
            // The row may be destroyed during the wait, so this is checked before each tile.
            if (IsDestroyed) return;
            tile.Disappear();
            await Frames.Seconds(DisappearEvery);
        }
    }
}
