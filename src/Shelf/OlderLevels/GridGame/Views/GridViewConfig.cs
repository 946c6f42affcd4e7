/*
 * Works out where the cells of a crossword stand and how large they are, and finds the layout for
 * a given size. The shared instance is built on first use and holds each width and height from 4
 * to 10 in both formats, 98 layouts in all. Get searches that list, while the two converters only
 * map a size to a named step and don't touch it.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.OlderLevels;

public enum GridConfigType
{
    Four = 0,
    Six = 1,
    Eight = 2,
    Ten = 3,
    DailyChallangeFour = 4,
    DailyChallangeSix = 5,
    DailyChallangeEight = 6,
}

/// How a grid of a certain size is laid out.
public sealed record GridConfig(int CrosswordsWidth, int CrosswordsHeight, bool OldFormat)
{
    public Vector2 StartPosition { get; init; }
    public float SpacingX { get; init; }
    public float SpacingY { get; init; }
    public float CellWidth { get; init; }
    public float CellHeight { get; init; }
    public float FontSize { get; init; }
    public Vector2 FontAdjustingPosition { get; init; }
    public Vector2 ColliderSize { get; init; }
    public Vector2 ColliderOffset { get; init; }
    public Sprite? Cell { get; init; }
    public Sprite? SelectedCell { get; init; }
    public Sprite? SelectedCellGlow { get; init; }
}

/// The layouts by size. The larger the grid, the smaller its cells.
public sealed class GridViewConfig(IReadOnlyList<GridConfig> gridConfigs)
{
    const int Smallest = 4, Largest = 10;
    const float Width = 1300, Side = 150, Gap = 4;

    /// <summary>
    /// Fit fetches sprites, so they are looked up when Instance is first read and not when the
    /// class is loaded. The new format comes first, which makes the first entry the new four by
    /// four.
    /// </summary>
    static readonly Lazy<GridViewConfig> Shared = new(static () =>
    {
        var sizes = Enumerable.Range(Smallest, Largest - Smallest + 1);
        return new GridViewConfig([.. from oldFormat in new[] { false, true } from width in sizes from height in sizes select Fit(width, height, oldFormat)]);
    });

    public static GridViewConfig Instance => Shared.Value;

    public int Length => gridConfigs.Count;

    public GridConfig? First => gridConfigs.Count > 0 ? gridConfigs[0] : null;

    public GridConfig this[int index] => gridConfigs[index];

    public GridConfig Get(int width, int height, bool oldFormat)
    {
        var found = gridConfigs.FirstOrDefault(config => (config.CrosswordsWidth, config.CrosswordsHeight, config.OldFormat) == (width, height, oldFormat));
        if (found is null) Log.Error($"Cannot find grid config with parameters: width:{width}, height: {height}, oldFormat:{oldFormat}");
        // An unknown size is logged and drawn with the first four by four layout, whatever format
        // was asked for. A list without one makes First throw.
        return found ?? gridConfigs.First(static config => (config.CrosswordsWidth, config.CrosswordsHeight) == (Smallest, Smallest));
    }

    /// <summary>
    /// Rounds up to the next step, so 5 gives Six and 9 gives Ten. The first arm that matches wins,
    /// so the limits must stay in falling order.
    /// </summary>
    public static GridConfigType ConvertSizeToGridConfig(int size) => size switch
    {
        > 8 => GridConfigType.Ten,
        > 6 => GridConfigType.Eight,
        > 4 => GridConfigType.Six,
        _ => GridConfigType.Four,
    };

    /// <summary>
    /// This format ends at eight, so 7, 9 and 10 all give the same step.
    /// </summary>
    public static GridConfigType ConvertSizeToGridConfigOldFormat(int size) => size switch
    {
        > 6 => GridConfigType.DailyChallangeEight,
        > 4 => GridConfigType.DailyChallangeSix,
        _ => GridConfigType.DailyChallangeFour,
    };

    static GridConfig Fit(int width, int height, bool oldFormat)
    {
        // Up to eight cells the upper limit of 150 holds, as 1300 / 8 - 4 is 158.5. Ten cells get
        // 126 each, which with their gaps fill 1300 exactly.
        var side = Math.Min(Side, Width / Math.Max(width, height) - Gap);
        return new GridConfig(width, height, oldFormat)
        {
            StartPosition = new Vector2(1 - width, height - 1) * (side + Gap) / 2,
            SpacingX = Gap,
            SpacingY = Gap,
            CellWidth = side,
            CellHeight = side,
            FontSize = side * 0.6f,
            ColliderSize = new Vector2(side + Gap),
            Cell = SpriteLibrary.Get("cell-lit"),
            SelectedCell = SpriteLibrary.Get("cell-selected"),
            SelectedCellGlow = SpriteLibrary.Get("cell-selected-light"),
        };
    }
}
