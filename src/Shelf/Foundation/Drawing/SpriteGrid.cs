/*
 * Cuts a sprite's texture area into cells, each a sprite on the same texture, all within the
 * constructor. Cells are stored as [column, row], and each starts where its neighbour ended,
 * leaving no gaps.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords;

/// A picture cut into columns and rows, the lowest row first.
public sealed class SpriteGrid
{
    public Sprite[,] Sprites { get; }

    public (int Columns, int Rows) Dimensions { get; }

    public SpriteGrid(Sprite fullSprite, int xDivisions, int yDivisions)
    {
        Dimensions = (xDivisions, yDivisions);
        Sprites = new Sprite[xDivisions, yDivisions];
        var area = fullSprite.TextureRect;
        // Keeps the cells at the scale of the full sprite.
        var unitsPerPixel = fullSprite.Size / area.Size;
        var bottom = area.YMin;
        for (var row = 0; row < yDivisions; row++)
        {
            var top = float.Lerp(area.YMin, area.YMax, (row + 1f) / yDivisions);
            var left = area.XMin;
            for (var column = 0; column < xDivisions; column++)
            {
                // Taken from the whole width, so cut fractions don't add up: 10 pixels from 0 in
                // three columns end at 3, 6 and 10.
                var right = (int)float.Lerp(area.XMin, area.XMax, (column + 1f) / xDivisions);
                var cell = new Rect(left, bottom, right - left, top - bottom);
                Sprites[column, row] = new Sprite($"{fullSprite.Name} {column}, {row}", fullSprite.Texture, cell.Size * unitsPerPixel, cell) { Pivot = Vector2.Zero };
                left = right;
            }
            bottom = top;
        }
    }
}
