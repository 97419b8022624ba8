using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The skin: one surface round the flesh, cut along the borders of its parts.</summary>
public sealed class SkinBuild
{
    private const string CoverKey = "PF_PEWA_ZheDang";
    private const float Cell = 3.2f;
    private const float Tolerance = 0.3f;
    private const float FineCell = 1.7f;
    private const float FineTolerance = 0.12f;
    private const float Overlap = 1;

    /// <summary>The sole is flat.</summary>
    private const float SoleHeight = 1.2f;

    /// <summary>Parts with small shapes, with the boxes that hold their right halves.</summary>
    private static readonly (string[] Keys, Vector3 Low, Vector3 High)[] fine =
    [
        (["PF_TouBu_Hou", "PF_TouBu"], new Vector3(-8, 1460, -130), new Vector3(110, 1715, 140)),
        (["PF_ShouBu"], new Vector3(255, 630, -80), new Vector3(470, 880, 80)),
        (["PF_ZuBu"], new Vector3(20, -6, -110), new Vector3(180, 100, 186)),
    ];

    /// <summary>The right one.</summary>
    private static readonly Ball Eye = new([32, 1584, 82, 12]);

    /// <summary>Flesh stays this far below the skin.</summary>
    private const float Depth = 0.8f;
    private readonly SolidTable table;
    private readonly Tints tints;
    private readonly Solid shape;

    public SkinBuild(SolidTable table, Lattice bed, Tints tints)
    {
        this.tints = tints;
        this.table = table;
        shape = new Solid(
        [
            new SolidStep(Operation.Add, table["@PiFu"].Over(new SkinShape(bed))),
            new SolidStep(Operation.Keep, new HalfSpace(0, SoleHeight, 0, 0, -1, 0)),
        ]);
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

    /// <summary>The right half of the skin without cuts, without the detail of head, hands and feet.</summary>
    public Surface Half() => Wrap(new Vector3(-8, -6, -163), new Vector3(470, 1715, 186), Cell, Tolerance);

    /// <summary>Parts take what lies in their regions, in the order of the table.</summary>
    public IEnumerable<Surface> Parts(Surface half)
    {
        yield return Cover(half);
        Surface rest = half;
        foreach (string key in fine.SelectMany(zone => zone.Keys))
        {
            // The coarse skin reaches a little under the fine one, so that no gap shows between them.
            (_, rest) = SurfaceCut.Along(rest, point => table[key].At(point) + Overlap, key);
        }

        string[] fineKeys = [.. fine.SelectMany(zone => zone.Keys)];
        IEnumerable<Surface> parts = Cut(rest, table, table.ShownKeys.Where(key => key != CoverKey && !fineKeys.Contains(key)))
            .Concat(fine.AsParallel().SelectMany(zone => Cut(Wrap(zone.Low, zone.High, FineCell, FineTolerance), table, zone.Keys)));
        foreach (Surface part in parts.Select(tints.Apply))
        {
            yield return part.Renamed(PartNames.Side(part.Key, "R"));
            yield return part.Mirrored(PartNames.Side(part.Key, "L"));
        }

        Surface eye = tints.Apply(SolidSurface.Make("PF_Eyes", new Solid([new SolidStep(Operation.Add, Eye)]), 1.5f, 0.05f));
        yield return eye.Renamed("PF_Eyes_R");
        yield return eye.Mirrored("PF_Eyes_L");
    }

    /// <summary>Cuts a surface into the regions of a table.</summary>
    public static IEnumerable<Surface> Cut(Surface whole, SolidTable regions, IEnumerable<string> keys)
    {
        Surface rest = whole;
        foreach (string key in keys)
        {
            (Surface part, rest) = SurfaceCut.Along(rest, regions[key].At, key);
            yield return part;
        }
    }

    private Surface Wrap(Vector3 low, Vector3 high, float cell, float tolerance)
    {
        var surface = new Surface("@PiFu");
        SurfaceNet.Wrap(shape, low, high, cell, surface, settlings: 2);
        surface.KeepLargestPiece();
        Simplifier.Run(surface, tolerance);
        surface.FindNormals();
        (_, Surface right) = SurfaceCut.Along(surface, point => point.X, surface.Key);
        right.SnapToMidline();
        return right;
    }

    private Surface Cover(Surface half)
    {
        (Surface cover, _) = SurfaceCut.Along(half, table[CoverKey].At, CoverKey);
        for (int i = 0; i < cover.Points.Count; i++)
        {
            cover.Points[i] += cover.Normals[i] * 3;
        }

        return cover.WithMirrorImage();
    }
}
