using System.Collections.Concurrent;

namespace Kelto.Content.Modelling;

/// <summary>Makes the surfaces of all parts from the tables of content/body.</summary>
public sealed class BodyBuild
{
    private const float BoneTolerance = 0.36f;
    private const float OrganTolerance = 0.46f;
    private const float FigureTolerance = 2.2f;

    /// <summary>What has small cells for its fine shape keeps it: the tolerance is at most this share of a cell.</summary>
    private const float Fine = 0.3f;

    /// <summary>All else waits for the flesh, one layer after the other, so it always finds free cores.</summary>
    private static readonly ParallelOptions besideFlesh = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 4) };
    private readonly string folder;
    private readonly Patches patches;
    private readonly Tints tints;
    private readonly SolidTable skinShapes;
    private Dictionary<string, (float Height, float Width)> seams = [];
    private readonly ConcurrentDictionary<string, Surface> surfaces = new();

    private BodyBuild(string folder)
    {
        this.folder = folder;
        patches = new Patches(folder);
        Parts = new PartTable(folder);
        skinShapes = Solids("skin.tsv");
        tints = new Tints(folder, skinShapes);
        Regions = Solids("regions.tsv");
    }

    public PartTable Parts { get; }

    /// <summary>The regions of the orientation figure.</summary>
    public SolidTable Regions { get; }

    public IReadOnlyDictionary<string, Surface> Surfaces => surfaces;

    public static BodyBuild Run(string folder)
    {
        var build = new BodyBuild(folder);
        SolidTable bones = build.Solids("bones.tsv");
        UnderSkin? skin = null;
        UnderSkin? womansSkin = null;
        Parallel.Invoke(
            () => (skin, womansSkin) = build.MakeFlesh(bones),
            () => build.MakeSolids(bones, 2, BoneTolerance),
            () => build.MakeWholeBones(bones),
            () => build.MakeSolids(build.Solids("organs.tsv"), 2, OrganTolerance));
        build.seams = bones.Seams;
        Parallel.Invoke(
            () => Parallel.ForEach(build.surfaces.Values.Where(build.MayReachSkin).ToArray(), surface =>
            {
                skin!.PullIn(surface);
                build.AddWomans(surface, womansSkin!);
            }),
            () => build.MakeTubes(skin!));
        build.JoinHeads();
        Parallel.Invoke(() => build.LaySheet("bone"), () => build.LaySheet("skin"), () => build.LaySheet("skin", SkinBuild.Woman));
        string[] missing = [.. build.Parts.Parts.Select(part => part["key"]).Where(part => !build.surfaces.ContainsKey(part))];
        return missing.Length == 0
            ? build
            : throw new InvalidDataException($"no table gives a shape for {string.Join(", ", missing)}");
    }

    /// <summary>
    /// Gives parts their places on a picture that they share. The left half mirrors the right one and takes the same places.
    /// </summary>
    /// <param name="system">Whose parts.</param>
    /// <param name="prefix">Comes before the names of another figure's surfaces.</param>
    private void LaySheet(string system, string prefix = "")
    {
        string[] parts = [.. Parts.Parts.Where(row => row["system"] == system).Select(row => prefix + row["key"])];
        Surface[] laid = [.. parts.Where(part => !PartNames.IsLeft(part)).Select(part => surfaces[part])];
        TextureSheet.Lay(laid);
        foreach (string part in parts.Where(PartNames.IsLeft))
        {
            Surface left = surfaces[part] = surfaces[PartNames.OtherSide(part)].Mirrored(part);
            foreach ((_, (float height, float width)) in seams.Where(seam => PartNames.Side(seam.Key, "L") == part))
            {
                Toothed.Interlock(left, height, width);
            }
        }
    }

    /// <summary>Flesh lies right under the skin; of the bones only the jaw comes that near.</summary>
    private bool MayReachSkin(Surface surface) =>
        Parts.Systems.GetValueOrDefault(surface.Key) is "muscle" or "tendon" or "ligament" || surface.Key == "XiaHeGu";

    private SolidTable Solids(string file) => new(Path.Combine(folder, file), Parts.Names);

    private void MakeSolids(SolidTable solids, float cell, float tolerance) =>
        Parallel.ForEach(
            Partitioner.Create(solids.ShownKeys.OrderByDescending(key => solids[key].Reach / solids.Grids.GetValueOrDefault(key, cell)), EnumerablePartitionerOptions.NoBuffering),
            besideFlesh,
            key =>
            {
                float own = solids.Grids.GetValueOrDefault(key, cell);
                Surface surface = SolidSurface.Make(key, solids[key], own, MathF.Min(tolerance, Fine * own));
                Add(tints.Paint(patches.Apply(tints.Divide(surface))));
            });

    /// <summary>The bodies that bones are cut from.</summary>
    private void MakeWholeBones(SolidTable solids)
    {
        foreach ((string piece, string body) in solids.Bodies)
        {
            if (Array.Find(Parts.Wholes, whole => whole.Pieces[0] == PartNames.Side(piece, "R")) is { } whole)
            {
                Add(SolidSurface.Make(whole.Key, solids[body], solids.Grids[body], BoneTolerance));
            }
        }
    }

    /// <summary>Whole muscles whose heads were never one sheet. Tendons among them keep their colour.</summary>
    private void JoinHeads()
    {
        foreach (WholePart whole in Parts.Wholes.Where(whole => !surfaces.ContainsKey(whole.Name)))
        {
            Surface joined = surfaces[whole.Name] = new Surface(whole.Name);
            foreach (string piece in whole.Pieces)
            {
                joined.Join(surfaces[piece]);
                if (Parts.Systems[piece] == "tendon")
                {
                    int count = surfaces[piece].Colours.Count;
                    joined.Colours.RemoveRange(joined.Colours.Count - count, count);
                    joined.Colours.AddRange(Enumerable.Repeat(FleshColour.AllTendon, count));
                }
            }
        }
    }

    /// <summary>What would come through her skin has a form of its own there.</summary>
    private void AddWomans(Surface surface, UnderSkin womansSkin)
    {
        Surface own = surface.Renamed(SkinBuild.Woman + surface.Key);
        own.Points = [.. surface.Points];
        if (Parts.Systems[surface.Key] != "bone" && womansSkin.PullIn(own))
        {
            surfaces[own.Key] = own;
        }
    }

    /// <summary>Gives back the skins of the man and the woman, under which everything has to stay.</summary>
    private (UnderSkin Man, UnderSkin Woman) MakeFlesh(SolidTable bones)
    {
        var flesh = new FleshBuild(Table.Read(Path.Combine(folder, "muscles.tsv")), Table.Read(Path.Combine(folder, "muscle-ends.tsv")), Parts, [.. bones.Whole]);
        Array.ForEach(flesh.Run(), Add);
        (SkinBuild man, SkinBuild woman) = SkinBuild.Both(skinShapes, flesh.Bed, tints);
        UnderSkin? skin = null;
        UnderSkin? womansSkin = null;
        Parallel.Invoke(
            () => skin = new UnderSkin(MakeSkin(man), man.Shape),
            () =>
            {
                Surface[] parts = woman.Parts();
                Array.ForEach(parts, part => surfaces[SkinBuild.Woman + part.Key] = part.Renamed(SkinBuild.Woman + part.Key));
                womansSkin = new UnderSkin(RightHalf(parts), woman.Shape);
            });
        return (skin!, womansSkin!);
    }

    private void MakeTubes(UnderSkin skin) => Parallel.ForEach(
        Table.Read(Path.Combine(folder, "tubes.tsv")).Rows,
        row => Add(Tubes.Make(row["key"], PointLines.Read(row["branches"]), skin.PullIn)));

    /// <summary>Gives back the parts of the right half.</summary>
    private Surface[] MakeSkin(SkinBuild skin)
    {
        Surface[] parts = skin.Parts(MakeFigure);
        foreach (Surface part in parts)
        {
            surfaces[part.Key] = part;
        }

        return RightHalf(parts);
    }

    /// <summary>The regions of the orientation figure.</summary>
    private void MakeFigure(Surface half)
    {
        Surface figure = half.WithMirrorImage();
        Simplifier.Run(figure, FigureTolerance);
        figure.FindNormals();
        (_, Surface right) = SurfaceCut.Along(figure, point => point.X, figure.Key);
        right.SnapToMidline();
        foreach (Surface region in SkinBuild.Cut(right, Regions, Regions.Keys))
        {
            Add(Parts.Names.IsPair(region.Key) ? region : region.WithMirrorImage());
        }
    }

    private static Surface[] RightHalf(Surface[] parts) =>
        [.. parts.Where(part => part.Centre().X > 1 && !part.Key.StartsWith("PF_Eyes", StringComparison.Ordinal))];

    /// <summary>A surface that stands for a pair becomes two parts.</summary>
    private void Add(Surface surface)
    {
        foreach (Surface part in surface.Sides(Parts.Names))
        {
            surfaces[part.Key] = part;
        }
    }
}
