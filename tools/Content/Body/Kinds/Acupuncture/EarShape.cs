/*
 * Builds an ear as one surface from a table of flat lines. Make takes the row "outline" as the rim
 * and the other rows as reliefs, then lays rings from the middle to the rim, once for the front
 * and once for the back. Closed rounds the rim, Distance tells how near a point lies to a relief
 * line, and Add orients the triangles.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The outer side of an ear: a plate with ridges and hollows along the lines of a table, closed at the back.</summary>
public static class EarShape
{
    private const int Around = 120;
    private const int Rings = 60;
    /// <summary>
    /// Of one half: the middle is 52 thick before the reliefs.
    /// </summary>
    private const float Thickness = 26;

    public static Surface Make(string key, Table table)
    {
        var rows = table.Rows.ToDictionary(row => row["name"], row => Flat(row["line"]));
        Vector2[] outline = Closed(rows["outline"]);
        (Vector2[] Line, float Height, float Width)[] reliefs =
            [.. table.Rows.Where(row => row["name"] != "outline").Select(row => (rows[row["name"]], PointLines.Number(row["height"]), PointLines.Number(row["width"])))];
        Vector2 centre = outline.Aggregate(Vector2.Zero, (sum, point) => sum + point) / outline.Length;
        var ear = new Surface(key);
        foreach (float side in new[] { 1f, -1f })
        {
            int start = ear.Points.Count;
            for (int ring = 0; ring <= Rings; ring++)
            {
                for (int i = 0; i < Around; i++)
                {
                    float share = (float)ring / Rings;
                    Vector2 at = Vector2.Lerp(centre, outline[i], share);
                    // Falls from 1 in the middle to 0 at the outline, where both halves thus meet
                    // at z = 0; at share 0.9 it is still about 0.75.
                    float rim = MathF.Sqrt(1 - MathF.Pow(share, 8));
                    // A line gives its full height on itself and about 0.37 of it one width away;
                    // a negative height makes a hollow.
                    float relief = side > 0 ? reliefs.Sum(part => part.Height * MathF.Exp(-MathF.Pow(Distance(at, part.Line) / part.Width, 2))) : 0;
                    ear.Points.Add(new Vector3(at, ((side > 0 ? relief : 0) + (side * Thickness)) * rim));
                    if (ring > 0)
                    {
                        // The remainder joins the last point of a ring to its first.
                        int next = start + ((ring - 1) * Around) + ((i + 1) % Around);
                        Add(ear, side < 0, start + ((ring - 1) * Around) + i, start + (ring * Around) + i, next + Around);
                        Add(ear, side < 0, start + ((ring - 1) * Around) + i, next + Around, next);
                    }
                }
            }
        }

        ear.FindNormals();
        return ear;
    }

    /// <summary>
    /// The back swaps two corners, else its triangles would face inwards.
    /// </summary>
    private static void Add(Surface ear, bool isBack, int a, int b, int c) => ear.Add(a, isBack ? c : b, isBack ? b : c);

    private static Vector2[] Flat(string line) =>
        [.. line.Split(';').Select(PointLines.Numbers).Select(numbers => new Vector2(numbers[0], numbers[1]))];

    /// <summary>A smooth closed curve in equal steps.</summary>
    private static Vector2[] Closed(Vector2[] points)
    {
        Vector4[] ring = [.. points.Append(points[0]).Select(point => new Vector4(point, 0, 0))];
        return [.. Curve.Through(ring, Around).Take(Around).Select(point => new Vector2(point.X, point.Y))];
    }

    /// <summary>
    /// A line needs two points, since Min throws when there is no piece.
    /// </summary>
    private static float Distance(Vector2 point, Vector2[] line) => line.Zip(line.Skip(1)).Min(piece =>
    {
        Vector2 way = piece.Second - piece.First;
        float along = Math.Clamp(Vector2.Dot(point - piece.First, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(point, piece.First + (way * along));
    });
}
