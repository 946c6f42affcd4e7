using KestovarWords.Engine;

namespace KestovarWords;

public static class SpareMeshBuilderExtensions
{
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
