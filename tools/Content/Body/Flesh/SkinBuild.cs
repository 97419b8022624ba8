using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The skin: one surface round the flesh, cut along the borders of its parts.</summary>
public sealed class SkinBuild
{
    /// <summary>Comes before the names of the woman's surfaces.</summary>
    public const string Woman = "NvXing_";
    private const string CoverKey = "PF_PEWA_ZheDang";
    private const float Cell = 3.2f;
    private const float Tolerance = 0.4f;
    private const float FineTolerance = 0.1f;
    private const float Overlap = 1;

    /// <summary>The sole is flat, with a round edge.</summary>
    private const float SoleHeight = 1.2f;
    private const float SoleEdge = 14;

    /// <summary>Cloth lies on the skin with its hem and stands off a little farther in.</summary>
    private const float HemHeight = 0.4f;
    private const float ClothHeight = 1.8f;
    private const float ClothSlope = 0.12f;

    /// <summary>Parts with small shapes, with the boxes that hold their right halves and the size of their cells.</summary>
    private static readonly (string[] Keys, Vector3 Low, Vector3 High, float Cell)[] fine =
    [
        (["PF_TouBu_Hou", "PF_TouBu"], new Vector3(-8, 1460, -130), new Vector3(110, 1715, 140), 1.2f),
        (["PF_ShouBu"], new Vector3(255, 630, -80), new Vector3(470, 880, 80), 1.5f),
        (["PF_ZuBu"], new Vector3(20, -6, -110), new Vector3(180, 100, 186), 1.5f),
    ];

    /// <summary>The right one.</summary>
    public static Ball Eye { get; } = new([32.5f, 1584, 79.5f, 15]);

    private readonly SolidTable table;
    private readonly Tints tints;
    private readonly string figure;
    private readonly string cover;

    private SkinBuild(SolidTable table, Shape shape, Tints tints, string figure, string cover)
    {
        (this.table, this.tints, this.figure, this.cover) = (table, tints, figure, cover);
        Shape = new Solid(
        [
            new SolidStep(Operation.Add, shape),
            new SolidStep(Operation.Keep, new HalfSpace(0, SoleHeight, 0, 0, -1, 0), SoleEdge, IsSoft: true),
        ]);
    }

    /// <summary>The skins of both figures, each in the man's measures.</summary>
    /// <param name="bed">Distances to all flesh.</param>
    public static (SkinBuild Man, SkinBuild Woman) Both(SolidTable table, Lattice bed, Tints tints)
    {
        Lattice ground = SkinShape.Ground(bed, table["@NeiQiang"], table["@WuRou"]);
        SkinShape[] shapes = [.. new[] { SkinLayer.Lean, SkinLayer.Soft }.AsParallel().AsOrdered().Select(layer => new SkinShape(ground, layer))];
        SkinShape lean = shapes[0];
        SkinShape soft = shapes[1].Sparing(table["@ShouZuTou"], lean);
        return (
            new SkinBuild(table, table["@FengXi"].Over(table["@PiFu_Nan"].Over(table["@PiFu"].Over(lean))), tints, "", CoverKey),
            new SkinBuild(table, table["@FengXi"].Over(table["@PiFu_Nv"].Over(table["@PiFu"].Over(soft))), tints, Woman, "@ZheDang_Nv"));
    }

    /// <summary>Where the skin will be. Hollows of the trunk that gaps between muscles lead into count as outside here.</summary>
    public Solid Shape { get; }

    /// <summary>All parts of the skin, each side by itself. Head, hands and feet are wrapped by themselves, while the rest is made.</summary>
    /// <param name="useHalf">Gets the right half of the skin without cuts, without the detail of head, hands and feet.</param>
    public Surface[] Parts(Action<Surface>? useHalf = null)
    {
        Surface[] coarse = [];
        Surface[] detailed = [];
        Parallel.Invoke(
            () =>
            {
                Surface half = Wrap(new Vector3(-8, -6, -163), new Vector3(470, 1715, 186), Cell, Tolerance);
                Parallel.Invoke(() => coarse = [Cover(half), .. CoarseParts(half).SelectMany(BothSides)], () => useHalf?.Invoke(half));
            },
            () => detailed = [.. fine.AsParallel().AsOrdered().SelectMany(zone =>
                Cut(Wrap(zone.Low, zone.High, zone.Cell, zone.Cell * FineTolerance), table, zone.Keys).SelectMany(BothSides).ToArray())]);
        Surface eye = tints.Apply(SolidSurface.Make("PF_Eyes", new Solid([new SolidStep(Operation.Add, Eye)]), 0.8f, 0.08f));
        return [.. coarse, .. detailed, eye.Renamed("PF_Eyes_R"), eye.Mirrored("PF_Eyes_L")];
    }

    /// <summary>They take what lies in their regions, in the order of the table.</summary>
    private IEnumerable<Surface> CoarseParts(Surface half)
    {
        string[] fineKeys = [.. fine.SelectMany(zone => zone.Keys)];
        Surface rest = half;
        foreach (string key in fineKeys)
        {
            // The coarse skin reaches a little under the fine one, so that no gap shows between them.
            (_, rest) = SurfaceCut.Along(rest, point => table[key].At(point) + Overlap, key);
        }

        return Cut(rest, table, table.ShownKeys.Where(key => key != CoverKey && !fineKeys.Contains(key)));
    }

    private Surface[] BothSides(Surface part)
    {
        Surface tinted = tints.Apply(part, figure);
        return [tinted.Renamed(PartNames.Side(part.Key, "R")), tinted.Mirrored(PartNames.Side(part.Key, "L"))];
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
        (Surface cloth, _) = SurfaceCut.Along(half, table[cover].At, CoverKey);
        for (int i = 0; i < cloth.Points.Count; i++)
        {
            float inside = MathF.Max(0, -table[cover].At(cloth.Points[i]));
            cloth.Points[i] += cloth.Normals[i] * MathF.Min(ClothHeight, HemHeight + (ClothSlope * inside));
        }

        return cloth.WithMirrorImage();
    }
}
