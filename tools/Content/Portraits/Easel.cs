/*
 * Paints triangles into a grid finer than the picture, which keeps the distance and colour of the
 * nearest surface at each place. Draw moves a part into the picture's frame, shades its corners
 * and hands its triangles to Fill, which updates both arrays. ToPng then darkens what lies behind
 * its neighbours, adds the ground and shrinks the grid, so it belongs after the last Draw. An
 * easel holds the state of one picture; parallel work needs one for each.
 */
using System.Numerics;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>Draws surfaces without a graphics card: the nearest point counts, lit from the upper left.</summary>
public sealed class Easel(int width, int height)
{
    /// <summary>So many points along a side make one of the picture.</summary>
    private const int Fineness = 2;

    /// <summary>
    /// In picture heights, like z: a neighbour covers a point only if it is nearer by more than
    /// this.
    /// </summary>
    private const float Depth = 0.012f;
    /// <summary>
    /// Points towards the light; z is negative because the viewer is on that side.
    /// </summary>
    private static readonly Vector3 light = Vector3.Normalize(new Vector3(-0.5f, 0.62f, -0.75f));

    /// <summary>Where the neighbours lie that may cover a point.</summary>
    private static readonly (int X, int Y)[] around =
    [
        .. Enumerable.Range(0, 16).Select(i => (Way: MathF.SinCos(i * MathF.PI / 8), Reach: i % 2 == 0 ? 5 : 11))
            .Select(at => ((int)(at.Way.Cos * at.Reach), (int)(at.Way.Sin * at.Reach))),
    ];

    private readonly int wide = width * Fineness;
    private readonly int high = height * Fineness;
    /// <summary>
    /// Row by row, at y * wide + x; float.MaxValue marks a place where nothing is drawn yet.
    /// </summary>
    private readonly float[] distances = Filled(width * height * Fineness * Fineness);
    private readonly Vector3[] colours = new Vector3[width * height * Fineness * Fineness];
    /// <summary>
    /// Grows with each write to the grid, also when a nearer triangle replaces a farther one of the
    /// same part.
    /// </summary>
    private int painted;

    /// <param name="part">What is drawn.</param>
    /// <param name="view">Turns the body's frame into that of the picture: x to the right, y up, z away, one unit a picture's height.</param>
    /// <returns>How much of the picture shows it now.</returns>
    public int Draw(PartSurface part, Matrix4x4 view)
    {
        int before = painted;
        var points = new Vector3[part.Points.Length];
        (Vector3 least, Vector3 most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 point = Vector3.Transform(part.Points[i], view);
            // The frame's origin falls in the middle, and y is flipped because rows count
            // downwards. Both axes scale by the height: at 480 by 400 the grid is 960 by 800, and
            // (0.5, 0.5) lands at (880, 0).
            points[i] = new Vector3((wide / 2f) + (point.X * high), (high / 2f) - (point.Y * high), point.Z);
            (least, most) = (Vector3.Min(least, points[i]), Vector3.Max(most, points[i]));
        }

        // A part without points ends here too, since its bounds keep their starting values.
        if (most.X < 0 || most.Y < 0 || least.X > wide || least.Y > high)
        {
            return 0; // beside the picture, as most of the body is when it shows a small part
        }

        var shades = new Vector3[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 colour = part.Flesh.Length == 0 ? part.Colour : Vector3.Lerp(part.Tendon, part.Colour, part.Flesh[i]);
            // Normalizing takes out the scale of the view, which would otherwise change the
            // brightness.
            shades[i] = Shade(colour, Vector3.Normalize(Vector3.TransformNormal(part.Normals[i], view)));
        }

        for (int i = 0; i < part.Triangles.Length; i += 3)
        {
            (int a, int b, int c) = (part.Triangles[i], part.Triangles[i + 1], part.Triangles[i + 2]);
            Fill(points[a], points[b], points[c], shades[a], shades[b], shades[c]);
        }

        return painted - before;
    }

    /// <param name="hasGround">Paper behind the surfaces; else the picture is clear there.</param>
    public byte[] ToPng(bool hasGround = true)
    {
        using var fine = new SKBitmap(new SKImageInfo(wide, high, SKColorType.Rgba8888, hasGround ? SKAlphaType.Opaque : SKAlphaType.Premul));
        Span<byte> bytes = fine.GetPixelSpan();
        for (int i = 0; i < distances.Length; i++)
        {
            if (distances[i] == float.MaxValue && !hasGround)
            {
                continue;
            }

            // The whole-number division gives the row, so the ground changes only from top to
            // bottom.
            Vector3 colour = distances[i] < float.MaxValue ? colours[i] * Openness(i) : Ground((float)(i / wide) / high);
            (bytes[4 * i], bytes[(4 * i) + 1], bytes[(4 * i) + 2], bytes[(4 * i) + 3]) = (Byte(colour.X), Byte(colour.Y), Byte(colour.Z), 255);
        }

        using SKBitmap picture = fine.Resize(new SKImageInfo(width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>
    /// A surface that squarely faces the viewer has lit at about 0.69 and keeps some 96% of its
    /// colour. The high power limits the white gleam to normals close to the light; sums above 1
    /// are cut off in Byte.
    /// </summary>
    private static Vector3 Shade(Vector3 colour, Vector3 normal)
    {
        float lit = Math.Max(0, Vector3.Dot(normal, light));
        float facing = Math.Max(0, -normal.Z);
        return (colour * (0.42f + (0.58f * lit) + (0.14f * facing))) + new Vector3(0.1f * MathF.Pow(lit, 24));
    }

    private static Vector3 Ground(float down) => Vector3.Lerp(new Vector3(0.93f, 0.957f, 0.976f), new Vector3(0.847f, 0.902f, 0.941f), down);

    private static byte Byte(float value) => (byte)Math.Clamp(value * 255, 0, 255);

    private static float[] Filled(int count)
    {
        var all = new float[count];
        Array.Fill(all, float.MaxValue);
        return all;
    }

    /// <summary>What lies behind its neighbours in the picture is darker, so that forms stand out from each other.</summary>
    private float Openness(int place)
    {
        (int x, int y) = (place % wide, place / wide);
        int covered = 0;
        foreach ((int toX, int toY) in around)
        {
            int nearX = Math.Clamp(x + toX, 0, wide - 1);
            int nearY = Math.Clamp(y + toY, 0, high - 1);
            // Empty places are infinitely far in effect and cover nothing; at the border, clamping
            // may pick the point itself, which doesn't count either.
            covered += distances[(nearY * wide) + nearX] < distances[place] - Depth ? 1 : 0;
        }

        // With all 16 neighbours nearer, 1 - 0.448 leaves 55% of the colour.
        return 1 - (0.028f * covered);
    }

    private void Fill(Vector3 a, Vector3 b, Vector3 c, Vector3 shadeA, Vector3 shadeB, Vector3 shadeC)
    {
        // Twice the area, positive when the corners run clockwise in the picture. Leaving at zero
        // also protects the divisions below.
        float area = ((b.X - a.X) * (c.Y - a.Y)) - ((b.Y - a.Y) * (c.X - a.X));
        if (area <= 0)
        {
            return; // seen from inside
        }

        // Only points whose centres lie within the bounds are tried: corners from 2.2 to 5.4 give
        // columns 2 to 4, with centres 2.5 to 4.5.
        int left = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.X, MathF.Min(b.X, c.X)) - 0.5f));
        int right = Math.Min(wide - 1, (int)MathF.Floor(MathF.Max(a.X, MathF.Max(b.X, c.X)) - 0.5f));
        int top = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) - 0.5f));
        int bottom = Math.Min(high - 1, (int)MathF.Floor(MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) - 0.5f));
        if (left > right || top > bottom)
        {
            return;
        }

        for (int y = top; y <= bottom; y++)
        {
            for (int x = left; x <= right; x++)
            {
                (float px, float py) = (x + 0.5f, y + 0.5f);
                // Each share is 1 at its own corner and 0 on the opposite side. Plain mixing of
                // distances and colours is right because the view has no perspective.
                float shareB = (((px - a.X) * (c.Y - a.Y)) - ((py - a.Y) * (c.X - a.X))) / area;
                float shareC = (((b.X - a.X) * (py - a.Y)) - ((b.Y - a.Y) * (px - a.X))) / area;
                float shareA = 1 - shareB - shareC;
                // Points exactly on an edge count as inside, so neighbouring triangles leave no
                // gap between them.
                if (shareA < 0 || shareB < 0 || shareC < 0)
                {
                    continue;
                }

                int place = (y * wide) + x;
                float distance = (a.Z * shareA) + (b.Z * shareB) + (c.Z * shareC);
                // At equal distance, what was drawn first stays.
                if (distance < distances[place])
                {
                    painted++;
                    distances[place] = distance;
                    colours[place] = (shadeA * shareA) + (shadeB * shareB) + (shadeC * shareC);
                }
            }
        }
    }
}
