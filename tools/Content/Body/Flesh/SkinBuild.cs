using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The skin: one surface round the flesh, cut along the borders of its parts.</summary>
public sealed class SkinBuild
{
    private const string CoverKey = "PF_PEWA_ZheDang";
    private const float Cell = 3.8f;
    private const float Tolerance = 0.36f;

    /// <summary>Flesh stays this far below the skin.</summary>
    private const float Depth = 0.8f;
    private readonly SolidTable table;
    private readonly Solid shape;

    public SkinBuild(SolidTable table, Lattice bed)
    {
        this.table = table;
        shape = table["@PiFu"].Over(new SkinShape(bed));
    }

    /// <summary>Moves what would show through the skin in under it.</summary>
    public void PullIn(Surface flesh)
    {
        bool hasMoved = false;
        Parallel.For(0, flesh.Points.Count, i =>
        {
            Vector3 point = flesh.Points[i];
            for (int round = 0; round < 8; round++)
            {
                float lack = shape.At(point) + Depth;
                Vector3 slope = lack > 0 ? shape.Slope(point, 1) : default;
                if (slope.Length() < 1e-4f)
                {
                    break;
                }

                point -= Vector3.Normalize(slope) * MathF.Min(lack, 2);
                flesh.Points[i] = point;
                hasMoved = true;
            }
        });
        if (hasMoved)
        {
            flesh.FindNormals();
        }
    }

    /// <summary>The whole skin without cuts.</summary>
    public Surface Whole()
    {
        var surface = new Surface("@PiFu");
        SurfaceNet.Wrap(shape, new Vector3(-470, -6, -163), new Vector3(470, 1715, 186), Cell, surface, settlings: 2);
        surface.KeepLargestPiece();
        Simplifier.Run(surface, Tolerance);
        surface.FindNormals();
        return surface;
    }

    /// <summary>Parts take what lies in their regions, in the order of the table, and are split at the midline.</summary>
    public IEnumerable<Surface> Parts(Surface whole)
    {
        yield return Cover(whole);
        foreach (Surface half in Cut(whole, table, table.ShownKeys.Where(key => key != CoverKey)))
        {
            yield return half;
        }

        foreach (string side in (string[])["R", "L"])
        {
            yield return Eye("PF_Eyes_" + side, side == "R" ? 1 : -1);
        }
    }

    /// <summary>Cuts a surface into the regions of a table; pairs into two halves each.</summary>
    public static IEnumerable<Surface> Cut(Surface whole, SolidTable regions, IEnumerable<string> keys)
    {
        Surface rest = whole;
        foreach (string key in keys)
        {
            Solid region = regions[key];
            (Surface part, rest) = SurfaceCut.Along(rest, point => region.At(point with { X = MathF.Abs(point.X) }), key);
            if (!regions.Names.IsPair(key))
            {
                yield return part;
                continue;
            }

            (Surface left, Surface right) = SurfaceCut.Along(part, point => point.X, key);
            yield return left.Renamed(PartNames.Side(key, "L"));
            yield return right.Renamed(PartNames.Side(key, "R"));
        }
    }

    private Surface Cover(Surface whole)
    {
        Solid region = table[CoverKey];
        (Surface cover, _) = SurfaceCut.Along(whole, point => region.At(point with { X = MathF.Abs(point.X) }), CoverKey);
        for (int i = 0; i < cover.Points.Count; i++)
        {
            cover.Points[i] += cover.Normals[i] * 3;
        }

        return cover;
    }

    private static Surface Eye(string key, int side)
    {
        var middle = new Vector3(32 * side, 1584, 82);
        Surface eye = SolidSurface.Make(key, new Solid([new SolidStep(Operation.Add, new Ball([middle.X, middle.Y, middle.Z, 12]))]), 1.5f, 0.05f);
        foreach (Vector3 point in eye.Points)
        {
            Vector3 way = point - middle;
            float fromAxis = new Vector2(way.X, way.Y).Length();
            eye.Colours.Add(way.Z < -1 || fromAxis >= 5.9f ? 0xFFEBF0F2 : fromAxis < 2.4f ? 0xFF0D0D0D : 0xFF263D5C);
        }

        return eye;
    }
}
