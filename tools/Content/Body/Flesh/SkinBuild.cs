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

    private readonly SolidTable table;
    private readonly Tints tints;

    public SkinBuild(SolidTable table, Lattice bed, Tints tints)
    {
        this.tints = tints;
        this.table = table;
        Shape = new Solid(
        [
            new SolidStep(Operation.Add, table["@PiFu"].Over(new SkinShape(bed))),
            new SolidStep(Operation.Keep, new HalfSpace(0, SoleHeight, 0, 0, -1, 0)),
        ]);
    }

    /// <summary>Where the skin will be. Hollows of the trunk that gaps between muscles lead into count as outside here.</summary>
    public Solid Shape { get; }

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
        SurfaceNet.Wrap(Shape, low, high, cell, surface, settlings: 2);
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
