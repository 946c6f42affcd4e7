using KestovarWords.Engine;

namespace KestovarWords;

/// Triangles for the usual arrangements of corners.
public static class MeshBuilderExtensions
{
    public static void AddQuadTriangles(this MeshBuilder builder, int index1, int index2, int index3, int index4)
    {
        builder.AddTriangle(index2, index3, index4);
        builder.AddTriangle(index4, index1, index2);
    }

    public static void AddQuadTriangles(this MeshBuilder builder, int startIndex, int count)
    {
        for (var first = startIndex; first < startIndex + count; first++) builder.AddQuadTriangles(first, first + 1, first + 2, first + 3);
    }

    /// The corners lie in pairs, each one step along the strip.
    public static void AddTriangleStrip(this MeshBuilder builder, int numQuads)
    {
        for (var pair = 0; pair < numQuads * 2; pair += 2)
        {
            builder.AddTriangle(pair, pair + 1, pair + 3);
            builder.AddTriangle(pair, pair + 2, pair + 3);
        }
    }

    /// Cells of a grid whose corners lie row by row. The diagonals run towards the middle, so that colours blend evenly around it.
    public static void AddGridIndices(this MeshBuilder builder, int horizontalSections, int verticalSections)
    {
        for (var row = 0; row < verticalSections; row++)
            for (var column = 0; column < horizontalSections; column++)
            {
                var a = row * (horizontalSections + 1) + column;
                var (b, c, d) = (a + 1, a + horizontalSections + 1, a + horizontalSections + 2);
                if (row > verticalSections / 2 != column >= horizontalSections / 2)
                {
                    builder.AddTriangle(a, b, d);
                    builder.AddTriangle(a, d, c);
                }
                else
                {
                    builder.AddTriangle(a, b, c);
                    builder.AddTriangle(c, b, d);
                }
            }
    }
}
