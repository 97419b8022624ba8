using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Pictures of muscles at work for a figure in clothes: soft shapes that run on from skin to cloth. Where each spot of the picture
/// lies on the skin is found once, so a further picture costs little.
/// </summary>
public sealed class SkinPaint
{
    /// <summary>Pixels of a side. Soft shapes need no more.</summary>
    private const int Side = TextureSheet.Side / 2;
    private const float LongestSide = 7;
    private const int Levels = 32;

    /// <summary>From the least share of a muscle that is seen to this one the colour grows from nothing to full.</summary>
    private const float Full = 0.63f;

    private static readonly Colour[] greys = [.. Enumerable.Range(0, Levels).Select(level => (float)level / (Levels - 1)).Select(grey => new Colour(grey, grey, grey))];
    private readonly AboveMuscles skin;
    private readonly List<(int Spot, float Share)[]> spots = [];
    private readonly List<Vector2> places = [];
    private readonly List<int> triangles = [];
    private readonly bool[] covered = new bool[Side * Side];

    /// <param name="skin">The skin of the figure.</param>
    /// <param name="parts">What is seen, laid on one texture sheet: skin, and clothes over it.</param>
    public SkinPaint(AboveMuscles skin, IEnumerable<Surface> parts)
    {
        this.skin = skin;
        foreach (Surface part in parts)
        {
            Surface small = SmallTriangles.Of(part, LongestSide);
            triangles.AddRange(small.Triangles.Select(corner => corner + places.Count));
            places.AddRange(small.Uvs.Select(place => (place * Side) - new Vector2(0.5f)));
            spots.AddRange(small.Points.Zip(small.Normals).AsParallel().AsOrdered().Select(point => skin.SpotsNear(point.First, point.Second)));
        }

        for (int i = 0; i < triangles.Count; i += 3)
        {
            Fill(i, (pixel, _) => covered[pixel] = true);
        }
    }

    /// <summary>White where the muscles lie, black elsewhere.</summary>
    public byte[] Draw(IEnumerable<Surface> muscles)
    {
        float[][] below = [.. muscles.Select(skin.Shares)];
        float[] all = [.. Enumerable.Range(0, below.FirstOrDefault()?.Length ?? 0).Select(spot => below.Sum(muscle => muscle[spot]))];
        skin.DropSplinters(all);
        float[] shares = [.. spots.Select(near => near.Sum(own => all[own.Spot] * own.Share))];
        var pixels = new byte[Side * Side];
        for (int i = 0; i < triangles.Count; i += 3)
        {
            var own = new Vector3(shares[triangles[i]], shares[triangles[i + 1]], shares[triangles[i + 2]]);
            if (MathF.Max(own.X, MathF.Max(own.Y, own.Z)) > AboveMuscles.Faint)
            {
                Fill(i, (pixel, counts) => pixels[pixel] = Level(Vector3.Dot(own, counts)));
            }
        }

        for (int round = 0; round < TextureSheet.Margin; round++)
        {
            Widen(pixels);
        }

        return IndexedPng.Write(pixels, Side, greys);
    }

    private static byte Level(float share)
    {
        float part = Math.Clamp((share - AboveMuscles.Faint) / (Full - AboveMuscles.Faint), 0, 1);
        return (byte)MathF.Round(part * part * (3 - (2 * part)) * (Levels - 1));
    }

    /// <summary>Calls with each pixel whose middle lies in a triangle, and how much the corners count there.</summary>
    private void Fill(int triangle, Action<int, Vector3> set)
    {
        (Vector2 a, Vector2 b, Vector2 c) = (places[triangles[triangle]], places[triangles[triangle + 1]], places[triangles[triangle + 2]]);
        float size = Cross(b - a, c - a);
        if (size == 0)
        {
            return;
        }

        (Vector2 low, Vector2 high) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
        for (int y = (int)MathF.Ceiling(low.Y); y <= high.Y; y++)
        {
            for (int x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
            {
                var at = new Vector2(x, y);
                var counts = new Vector3(Cross(c - b, at - b) / size, Cross(a - c, at - c) / size, Cross(b - a, at - a) / size);
                if (MathF.Min(counts.X, MathF.Min(counts.Y, counts.Z)) >= -AreaGround.OnBorder)
                {
                    set(((Side - 1 - y) * Side) + x, counts);
                }
            }
        }
    }

    /// <summary>Lets the pieces go on beyond their edges, so that no seam shows between them.</summary>
    private void Widen(byte[] pixels)
    {
        byte[] before = [.. pixels];
        for (int i = Side + 1; i < pixels.Length - Side - 1; i++)
        {
            if (!covered[i] && before[i] == 0)
            {
                pixels[i] = Math.Max(Math.Max(before[i - 1], before[i + 1]), Math.Max(before[i - Side], before[i + Side]));
            }
        }
    }

    private static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}
