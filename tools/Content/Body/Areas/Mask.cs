using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// A picture that colours spots of all parts that lie on one sheet of texture places. Each pixel gets the colour of its
/// place on the body; the pixels around a piece continue it, so that no seam shows.
/// </summary>
/// <param name="ground">The parts of the sheet.</param>
/// <param name="isSharp">Flat colours without smoothing, for pictures whose pixels are read as keys.</param>
public sealed class Mask(AreaGround ground, bool isSharp = false)
{
    private const int Side = TextureSheet.Side;
    private const float Margin = TextureSheet.Margin + 0.5f;

    /// <summary>So many steps lead from the border of a spot to its full colour.</summary>
    private readonly int levels = isSharp ? 1 : 8;
    private readonly List<Colour> colours = [default];
    private readonly byte[] pixels = new byte[Side * Side];

    /// <summary>Colours an area. Later ones lie over earlier ones.</summary>
    public void Paint(Area area, Colour colour)
    {
        int first = colours.Count;
        colours.AddRange(Enumerable.Range(1, levels).Select(level => colour with { A = (float)level / levels }));
        foreach (Surface part in area.Parts)
        {
            for (int i = 0; i < part.Triangles.Count; i += 3)
            {
                (int a, int b, int c) = (part.Triangles[i], part.Triangles[i + 1], part.Triangles[i + 2]);
                (Vector3 middle, float radius) = TriangleShares.Ball(part.Points[a], part.Points[b], part.Points[c]);
                if (Vector3.Distance(middle, area.Shape.Centre) < area.Shape.Reach + radius + Margin && area.Shape.At(middle) < (2 * radius) + Margin + 1)
                {
                    Fill(part, (a, b, c), area.Shape, first);
                }
            }
        }
    }

    public void Clear()
    {
        Array.Clear(pixels);
        colours.RemoveRange(1, colours.Count - 1);
    }

    public byte[] ToPng() => IndexedPng.Write(pixels, Side, colours);

    private void Fill(Surface part, (int A, int B, int C) corners, Shape shape, int first)
    {
        (Vector2 a, Vector2 b, Vector2 c) = (AreaGround.Pixel(part.Uvs[corners.A]), AreaGround.Pixel(part.Uvs[corners.B]), AreaGround.Pixel(part.Uvs[corners.C]));
        Vector2 low = Vector2.Max(Vector2.Min(a, Vector2.Min(b, c)) - new Vector2(Margin), Vector2.Zero);
        Vector2 high = Vector2.Min(Vector2.Max(a, Vector2.Max(b, c)) + new Vector2(Margin), new Vector2(Side - 1));
        float millimetres = Math.Clamp(Vector3.Distance(part.Points[corners.A], part.Points[corners.B]) / MathF.Max(Vector2.Distance(a, b), 0.01f), 0.3f, 2);
        for (int y = (int)MathF.Ceiling(low.Y); y <= high.Y; y++)
        {
            for (int x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
            {
                Vector3 shares = TriangleShares.Nearest(new Vector3(x, y, 0), new Vector3(a, 0), new Vector3(b, 0), new Vector3(c, 0));
                float beside = Vector2.Distance((a * shares.X) + (b * shares.Y) + (c * shares.Z), new Vector2(x, y));
                if (beside < AreaGround.OnBorder || (beside < Margin && !ground.IsCovered(x, y)))
                {
                    Vector3 place = (part.Points[corners.A] * shares.X) + (part.Points[corners.B] * shares.Y) + (part.Points[corners.C] * shares.Z);
                    Set(x, y, first, -shape.At(place) / millimetres);
                }
            }
        }
    }

    /// <param name="x">From the left.</param>
    /// <param name="y">From below.</param>
    /// <param name="first">The place of the weakest colour.</param>
    /// <param name="depth">Pixels from the border of the shape inward.</param>
    private void Set(int x, int y, int first, float depth)
    {
        int level = isSharp ? depth > 0 ? 1 : 0 : (int)(Math.Clamp(depth + 0.5f, 0, 1) * levels);
        ref byte pixel = ref pixels[((Side - 1 - y) * Side) + x];
        if (level > 0 && (isSharp || first + level - 1 > pixel || colours[pixel].A < (float)level / levels))
        {
            pixel = (byte)(first + level - 1);
        }
    }
}
