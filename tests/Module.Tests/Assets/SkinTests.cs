/*
 * Looks for holes in the skin along the middle of the body, seen from the front. Triangles near
 * the middle are flattened to X and Y, and a grid of points is laid over them; Holds tells which
 * triangles cover a point. Fewer than two at a point is a hole.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The installed skins of the man and the woman.</summary>
public sealed class SkinTests : IDisposable
{
    /// <summary>
    /// Lowest height tested, in metres at full size. At size 0.95 the points run from 0.836 to
    /// about 1.61.
    /// </summary>
    private const float Crotch = 0.88f;
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>The halves are mirrored and meet in the middle, where holes would come first.</summary>
    [Theory]
    [InlineData("integumentary_3", 1f)]
    [InlineData("NvXing_integumentary_3", 0.95f)]
    public void The_skin_is_whole_along_the_middle(string template, float size)
    {
        TemplateNode skin = TemplateReader.Read(template, File.ReadAllBytes(world.Folders.InPackage($"templates/{template}.glb"))).Root;
        (Vector2 A, Vector2 B, Vector2 C)[] middle =
        [
            .. from part in skin.Children
               where !part.Name.Contains("Eyes") && !part.Name.Contains("PEWA")
               from i in Enumerable.Range(0, part.Mesh!.Triangles.Length / 3)
               let corners = Enumerable.Range(3 * i, 3).Select(corner => part.Mesh!.Positions[part.Mesh.Triangles[corner]] + part.Place.Position).ToArray()
               where corners.Min(corner => MathF.Abs(corner.X)) < 0.01f
               select (Flat(corners[0]), Flat(corners[1]), Flat(corners[2])),
        ];
        var holes = new List<Vector2>();
        for (float height = Crotch * size; height < 1.69f * size; height += 0.001f)
        {
            // Two points on each side of the seam, none on it.
            foreach (float across in new[] { -0.0021f, -0.0003f, 0.0003f, 0.0021f })
            {
                var point = new Vector2(across, height);
                if (middle.Count(triangle => Holds(triangle, point)) < 2)
                {
                    holes.Add(point); // a line from the front to the back must meet the skin twice
                }
            }
        }

        Assert.Empty(holes);
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    private static bool Holds((Vector2 A, Vector2 B, Vector2 C) triangle, Vector2 point)
    {
        float a = Side(triangle.A, triangle.B);
        float b = Side(triangle.B, triangle.C);
        float c = Side(triangle.C, triangle.A);
        // Front and back triangles turn opposite ways when flattened, so both signs are accepted.
        // A zero counts as covered, which keeps points on a shared edge from looking like holes.
        return (a >= 0 && b >= 0 && c >= 0) || (a <= 0 && b <= 0 && c <= 0);

        float Side(Vector2 from, Vector2 to) => ((to.X - from.X) * (point.Y - from.Y)) - ((to.Y - from.Y) * (point.X - from.X));
    }
}
