using System.Collections.Concurrent;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>What kinds of content are made from: the finished surfaces of the body, its tables, and help to turn them into objects.</summary>
public sealed class BodyKit
{
    private const float ShapeCell = 2;
    private const float PatchGloss = 0.9f;
    private const float ShapeTolerance = 0.3f;
    private static BodyKit? last;
    private readonly string folder;
    private readonly Lazy<Dictionary<string, Surface>> surfaces;
    private readonly Lazy<TemplateRow[]> templates;
    private readonly Lazy<AreaGround> bones;
    private readonly Lazy<AreaGround> skin;
    private readonly Lazy<Skeleton> skeleton;
    private readonly Lazy<Flesh> flesh;
    private readonly ConcurrentDictionary<(string On, BodyShape Shape), BodyPlaces> places = [];

    private BodyKit(string root)
    {
        Root = root;
        folder = Path.Combine(root, "content/body");
        Parts = new PartTable(folder);
        Looks = new BodyLooks(folder, Parts);
        surfaces = new Lazy<Dictionary<string, Surface>>(() => SurfaceFile.Read(SurfaceStep.PathIn(root)));
        bones = new Lazy<AreaGround>(() => new AreaGround(System("bone")));
        skin = new Lazy<AreaGround>(() => new AreaGround(System("skin")));
        templates = new Lazy<TemplateRow[]>(() => [.. Table("templates").Rows.Select(row => new TemplateRow(row, Parts))]);
        skeleton = new Lazy<Skeleton>(() => new Skeleton(Table("joints")));
        flesh = new Lazy<Flesh>(() => new Flesh(this));
    }

    /// <summary>The repository.</summary>
    public string Root { get; }

    public PartTable Parts { get; }

    public BodyLooks Looks { get; }

    /// <summary>By the names of the parts, in millimetres.</summary>
    public IReadOnlyDictionary<string, Surface> Surfaces => surfaces.Value;

    public TemplateRow[] Templates => templates.Value;

    public Skeleton Skeleton => skeleton.Value;

    /// <summary>The ways in which joints can move.</summary>
    public Direction[] Directions => [.. Table("directions").Rows.Select(row => new Direction(row, Skeleton))];

    /// <summary>Those of motions.tsv.</summary>
    public IEnumerable<Movement> Movements
    {
        get
        {
            Direction[] directions = Directions;
            return Table("motions").Rows.GroupBy(row => row["motion"]).Select(rows => new Movement(rows.Key, rows, Skeleton, directions));
        }
    }

    /// <summary>How parts hang on the skeleton.</summary>
    public Flesh Flesh => flesh.Value;

    /// <summary>Steps of one build share what they read.</summary>
    public static BodyKit Of(string root) => last?.Root == root ? last : last = new BodyKit(root);

    /// <summary>Finds and paints areas on bones.</summary>
    public AreaGround Bones => bones.Value;

    public AreaGround Skin => skin.Value;

    /// <summary>Sets points and lines on the skin or the bones of a figure.</summary>
    /// <param name="on">"skin" or "bone".</param>
    public BodyPlaces PlacesOn(string on, BodyShape shape) => places.GetOrAdd((on, shape), _ =>
        new BodyPlaces(on == "skin" ? SkinOf(shape).Where(part => !part.Key.StartsWith("PF_Eyes", StringComparison.Ordinal)) : System(on), shape));

    /// <summary>Whether a part is the named one, or its left or right half.</summary>
    public static bool IsSideOf(string part, string name) => part == name || part.Replace("_L", "") == name || part.Replace("_R", "") == name;

    /// <summary>The surfaces of all bones, muscles, …: the systems of parts.tsv.</summary>
    public Surface[] System(string system) =>
        [.. Parts.Parts.Where(row => row["system"] == system).Select(row => Surfaces[row["key"]])];

    /// <summary>A figure's skin and eyes without clothes. The parts are called like the man's and still have his measures.</summary>
    public IEnumerable<Surface> SkinOf(BodyShape shape) =>
        System("skin").Where(part => !part.Key.StartsWith("PF_PEWA", StringComparison.Ordinal)).Select(part => SurfaceOf(part.Key, shape));

    /// <summary>What a figure has in the place of a part of the man, in his measures.</summary>
    public Surface SurfaceOf(string part, BodyShape shape) =>
        Surfaces.TryGetValue(shape.Prefix + part, out Surface? own) ? own.Renamed(part) : Surfaces[part];

    /// <summary>A table under content/body, named without its ending.</summary>
    public Table Table(string name) => Kelto.Content.Table.Read(PathOf(name));

    public string PathOf(string table) => Path.Combine(folder, table + ".tsv");

    /// <summary>The parts of a row of templates.tsv, in the order of the body.</summary>
    public IEnumerable<string> PartsOf(TemplateRow template) => Parts.Parts.Select(row => row["key"]).Where(template.Has);

    /// <summary>A part with a surface of its own, standing at its centre. Many threads may ask.</summary>
    public TemplateNode Part(string name, Surface surface, PartLooks looks) => PartNode.Make(name, surface, looks);

    /// <summary>A part of the body as its own template holds it.</summary>
    public TemplateNode Part(string part, string prefix = "") => Part(part, prefix, Surfaces[part]);

    /// <summary>The same with a surface that another figure has there.</summary>
    public TemplateNode Part(string part, string prefix, Surface surface)
    {
        TemplateNode node = PartNode.Make(prefix + part, surface, Looks.Of(part));
        if (surface.Patch is { } patch)
        {
            PartNode.AddSecondLooks(node, Looks.Of("patch_" + patch.Colour[1..], patch.Colour, PatchGloss));
        }

        return node;
    }

    /// <summary>
    /// The part under another name, without a surface of its own: it shares the surface, the looks and the texture places of the part in
    /// its own template; give it materials or fields of "Model" to let it differ.
    /// </summary>
    public TemplateNode Copy(string part, string prefix)
    {
        var node = new TemplateNode
        {
            Name = prefix + part,
            Place = TemplateNode.Unmoved with { Position = Surfaces[part].Centre() / 1000 },
            Source = $"{Templates.First(template => template.Prefix.Length == 0 && template.Has(part)).Name}/{part}",
        };
        node.Components.Add(new TemplateComponent("MeshCollider"));
        node.Components.Add(new TemplateComponent("Model"));
        return node;
    }

    /// <summary>Shapes of a kind's own, written as in organs.tsv or, with a column "branches", as in tubes.tsv.</summary>
    /// <param name="table">The table under content/body.</param>
    /// <param name="names">The names of the parts; a shape whose key is none of them stands for a right and a left one.</param>
    public Dictionary<string, Surface> Shapes(string table, IEnumerable<string> names)
    {
        var known = new PartNames(names);
        Table rows = Table(table);
        IEnumerable<Surface> made = rows.Has("branches")
            ? rows.Rows.Select(row => Tubes.Make(row["key"], PointLines.Read(row["branches"])))
            : Solids(new SolidTable(PathOf(table), known));
        return made.SelectMany(surface => surface.Sides(known)).ToDictionary(surface => surface.Key);
    }

    private static IEnumerable<Surface> Solids(SolidTable solids) => solids.ShownKeys.AsParallel().AsOrdered()
        .Select(key => SolidSurface.Make(key, solids[key], solids.Grids.GetValueOrDefault(key, ShapeCell), ShapeTolerance));
}
