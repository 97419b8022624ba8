/*
 * Crosses the sheet's lengthwise and crosswise directions at each grid point, then blends the
 * results with their neighbours in three passes; a point that still has no direction stays a zero
 * vector, which MuscleSurface replaces with its own cross product.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The upper side of a muscle's sheet at each of its points, smoothed so that the rings don't fold.</summary>
public static class SheetNormals
{
    public static Vector3[,] Of(MuscleSheet sheet)
    {
        (int along, int across) = (sheet.Along, sheet.Across);
        var normals = new Vector3[along + 1, across + 1];
        for (int i = 0; i <= along; i++)
        {
            for (int j = 0; j <= across; j++)
            {
                Vector3 t = sheet.Points[Math.Min(i + 1, along), j] - sheet.Points[Math.Max(i - 1, 0), j];
                Vector3 w = sheet.Points[i, Math.Min(j + 1, across)] - sheet.Points[i, Math.Max(j - 1, 0)];
                // The order of the factors decides which side is the upper one; swapped, all
                // normals would flip.
                normals[i, j] = OrNone(Vector3.Cross(t, w));
            }
        }

        for (int pass = 0; pass < 3; pass++)
        {
            normals = Smooth(normals, along, across);
        }

        return normals;
    }

    private static Vector3[,] Smooth(Vector3[,] normals, int along, int across)
    {
        // A new array, so that each sum reads only the former pass.
        var smooth = new Vector3[along + 1, across + 1];
        for (int i = 0; i <= along; i++)
        {
            for (int j = 0; j <= across; j++)
            {
                // The point weighs as much as two neighbours; no division follows, since OrNone
                // sets the length to one.
                Vector3 sum = normals[i, j] * 2;
                sum += i > 0 ? normals[i - 1, j] : default;
                sum += i < along ? normals[i + 1, j] : default;
                sum += j > 0 ? normals[i, j - 1] : default;
                sum += j < across ? normals[i, j + 1] : default;
                smooth[i, j] = OrNone(sum);
            }
        }

        return smooth;
    }

    /// <summary>
    /// Normalising a zero vector gives NaN, which the sums would spread; zero adds nothing and lets
    /// neighbours fill the point.
    /// </summary>
    private static Vector3 OrNone(Vector3 way) => way.Length() > 1e-3f ? Vector3.Normalize(way) : default;
}
