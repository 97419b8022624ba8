using System.Collections;
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Parts that lie on one sheet of texture places, on which areas can be found and painted.</summary>
public sealed class AreaGround
{
    /// <summary>Pixels that a point may lie beside its triangle.</summary>
    public const float OnBorder = 0.01f;
    private const int Side = TextureSheet.Side;
    private readonly (Surface Part, Vector3 Low, Vector3 High)[] parts;
    private readonly Lazy<BitArray> covered;

    public AreaGround(IEnumerable<Surface> parts)
    {
        this.parts = [.. parts.Select(part => (part, part.Points.Aggregate(Vector3.Min), part.Points.Aggregate(Vector3.Max)))];
        covered = new Lazy<BitArray>(Cover);
    }

    /// <summary>The middles of pixels have whole numbers, counted from below.</summary>
    public static Vector2 Pixel(Vector2 place) => (place * Side) - new Vector2(0.5f);

    /// <summary>What lies in the shape.</summary>
    public Area Find(Shape shape) => new(shape, parts
        .Where(part => Vector3.Distance(Vector3.Clamp(shape.Centre, part.Low, part.High), shape.Centre) <= shape.Reach).Select(part => part.Part));

    /// <summary>Tells pixels on a part from those in the margins between the pieces.</summary>
    public bool IsCovered(int x, int y) => covered.Value[(y * Side) + x];

    private BitArray Cover()
    {
        var pixels = new BitArray(Side * Side);
        foreach (Surface part in parts.Select(part => part.Part).Where(part => !PartNames.IsLeft(part.Key)))
        {
            for (int i = 0; i < part.Triangles.Count; i += 3)
            {
                Cover(pixels, Pixel(part.Uvs[part.Triangles[i]]), Pixel(part.Uvs[part.Triangles[i + 1]]), Pixel(part.Uvs[part.Triangles[i + 2]]));
            }
        }

        return pixels;
    }

    private static void Cover(BitArray pixels, Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c));
        Vector2 high = Vector2.Max(a, Vector2.Max(b, c));
        for (int y = (int)MathF.Ceiling(low.Y); y <= high.Y; y++)
        {
            for (int x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
            {
                Vector3 shares = TriangleShares.Nearest(new Vector3(x, y, 0), new Vector3(a, 0), new Vector3(b, 0), new Vector3(c, 0));
                pixels[(y * Side) + x] |= Vector2.Distance((a * shares.X) + (b * shares.Y) + (c * shares.Z), new Vector2(x, y)) < OnBorder;
            }
        }
    }
}
