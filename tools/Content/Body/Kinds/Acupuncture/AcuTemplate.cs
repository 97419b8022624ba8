using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>A template of acupoints on its way: points with ball, needle and plate, lines, measures and landmarks, all listed for the program.</summary>
public sealed class AcuTemplate
{
    private const float BallSize = 0.015f;
    private const float BallHeight = 2;
    private const float NeedleHeight = 22;

    /// <summary>How much of a needle's shaft stays outside.</summary>
    private const float Shaft = 20;

    /// <summary>The thin needle of the tables can't be seen from where points are looked at.</summary>
    private const float Thicker = 1.8f;
    private readonly BodyKit body;
    private readonly PartLooks looks;
    private readonly Surface ball = PlaceShapes.Ball("qiu", 500);
    private readonly Dictionary<float, Surface> needles = [];
    private readonly Dictionary<Surface, Mesh> meshes = [];
    private readonly Dictionary<string, List<TemplateNode>> lists = [];
    private readonly List<TemplateNode> plates = [];
    private readonly List<Vector3> fronts = [];
    private readonly Material plain = Look("qiu_yellow", "#F2C230");
    private readonly Material onLine = Look("qiu_blue", "#2FA8EE");
    private readonly Material chosen = Look("qiu_select", "#FF8412");
    private readonly Material steel;

    public AcuTemplate(BodyKit body, string name, string type = "ACU")
    {
        this.body = body;
        Template = new BodyTemplate(name);
        looks = body.Looks.Of("acupoint", "#F2C230", 0.5f);
        steel = Look("zhen", "#B9C4CC");
        steel.SetFloat("_Metallic", 0.6f);
        Type = type;
    }

    public BodyTemplate Template { get; }

    private string Type { get; }

    /// <summary>The balls get a rim that scenes can light up.</summary>
    public bool HasRims { get; init; }

    /// <summary>What the names of needles have after that of their point.</summary>
    public string NeedleEnding { get; init; } = "_Zhen";

    /// <summary>How far plates stand before their points: more where the ground is uneven.</summary>
    public float PlateLift { get; init; } = 0.3f;

    /// <summary>None where all needles stand upright.</summary>
    public NeedleWays? Ways { get; init; }

    /// <summary>So many times life size the needled part is.</summary>
    public float Size { get; init; } = 1;

    /// <summary>Lists all that was added on the root.</summary>
    public BodyTemplate Finish()
    {
        var data = new TemplateComponent("ACUData")
        {
            Fields = { ["Type"] = Type, ["yellowSphere"] = plain, ["blueSphere"] = onLine, ["selectSphere"] = chosen },
        };
        foreach ((string list, List<TemplateNode> nodes) in lists)
        {
            data.Fields[list] = nodes;
        }

        Template.Root.Components.Add(data);
        Template.Root.Components.Add(new TemplateComponent("FacingPlates") { Fields = { ["plates"] = plates, ["fronts"] = fronts } });
        return Template;
    }

    /// <summary>Adds the points with their names on one sheet.</summary>
    public void AddPoints(AcuPoint[] points)
    {
        (string, string)[] names = [.. points.Select(point => (point.Chinese, point.English)).Distinct()];
        var sheet = new NameSheet(Template.Name + "_names", PlateStyle.Point, names) { Lift = PlateLift };
        foreach (AcuPoint point in points)
        {
            Add(point, sheet, Array.IndexOf(names, (point.Chinese, point.English)));
        }
    }

    /// <summary>Adds lines that the program finds by their places in the lists: the thin one, and the thick one with a white edge.</summary>
    /// <param name="key">Of the line.</param>
    /// <param name="courses">All its pieces, on both sides of the body.</param>
    public void AddLine(string key, SurfacePoint[][] courses)
    {
        Add("acuLineList", Hidden("JL_" + key, LineShapes.Thin(key, courses), LineShapes.Plain));
        TemplateNode thick = Hidden($"JL_{key}_Cu", LineShapes.Thick(key, courses), LineShapes.Chosen);
        TemplateNode edge = Bare("Bian", LineShapes.Edge(key, courses), LineShapes.White);
        thick.Add(edge);
        Add("acuLineCuList", thick);
    }

    /// <summary>Adds measures or landmarks.</summary>
    public void AddMarks(string tag, string list, (string Left, string Right, string Middle) sides, BodyMark[] marks)
    {
        (string, string)[] names = [.. marks.Select(mark => (mark.Chinese, mark.English)).Distinct()];
        var sheet = new NameSheet($"{Template.Name}_{tag}", PlateStyle.Mark, names);
        foreach (BodyMark mark in marks)
        {
            mark.Form.Uvs = [.. Enumerable.Repeat(sheet.Flat, mark.Form.Points.Count)];
            TemplateNode node = Hidden(mark.Name, mark.Form, sheet.Normal);
            node.Tag = tag;
            node.Components.Add(new TemplateComponent("MeshCollider"));
            node.Components.Add(sheet.Switch());
            TemplateNode plate = sheet.Plate(mark.Name, Array.IndexOf(names, (mark.Chinese, mark.English))); // a touch of the words means the mark
            (plate.Tag, plate.Place) = (tag, TemplateNode.Unmoved with { Position = mark.Middle / 1000 });
            plates.Add(node.Add(plate));
            fronts.Add(mark.Front);
            Add(list, node);
            List(mark.Side switch { 'l' => sides.Left, 'r' => sides.Right, _ => sides.Middle }, node);
        }
    }

    private static Material Look(string name, string colour)
    {
        var look = new Material("Standard") { Name = name, Colour = Colour.Parse(colour) };
        look.SetFloat("_Glossiness", 0.5f);
        return look;
    }

    /// <summary>All look the same outside the skin, where their origin lies too.</summary>
    private Surface Needle(float depth)
    {
        if (!needles.TryGetValue(depth, out Surface? needle))
        {
            needles[depth] = needle = PlaceShapes.Needle("zhen", depth + Shaft, depth + NeedleWays.Outside);
            needle.Points = [.. needle.Points.Select(point => new Vector3(point.X * Thicker, point.Y - NeedleHeight - depth, point.Z * Thicker))];
        }

        return needle;
    }

    private void Add(AcuPoint point, NameSheet sheet, int name)
    {
        Vector3 place = point.Spots[0].Place.Place / 1000;
        var parent = new TemplateNode { Name = point.Name + "_Xue", Place = TemplateNode.Unmoved with { Position = place } };
        var balls = new List<TemplateNode>();
        var pins = new List<TemplateNode>();
        foreach ((string key, SurfacePoint at) in point.Spots)
        {
            balls.Add(parent.Add(Ball(key, at, place)));
            if (point.Needling.IsNeedled)
            {
                pins.Add(parent.Add(Pin(key + NeedleEnding, point.Needling, at, place)));
            }
        }

        TemplateNode plate = parent.Add(sheet.Plate(point.Name + "_MingPai", name));
        (plate.Tag, plate.IsOn) = ("acupai", false);
        plate.Components.Add(sheet.Switch());
        plates.Add(plate);
        fronts.Add(point.Spots[0].Place.Normal);
        parent.Components.Add(new TemplateComponent("acuParentCtrl") { Fields = { ["qiu"] = balls, ["zhen"] = pins, ["pai"] = plate } });
        Template.Root.Add(parent);
        foreach (TemplateNode node in balls)
        {
            List("qiu", node);
            List(point.Side + "_qiu", node);
        }
    }

    private TemplateNode Pin(string name, Needling needling, SurfacePoint at, Vector3 parent)
    {
        TemplateNode pin = Bare(name, Needle(NeedleWays.Depth(needling) * Size), steel);
        pin.Place = BodyPlaces.Standing(at with { Normal = Ways?.Out(needling, at) ?? at.Normal }, NeedleHeight);
        pin.Place = pin.Place with { Position = pin.Place.Position - parent };
        pin.IsOn = false;
        pin.Components.Add(new TemplateComponent("MeshCollider"));
        return pin;
    }

    private TemplateNode Ball(string key, SurfacePoint at, Vector3 parent)
    {
        TemplateNode node = Bare(key, ball, plain);
        node.Place = new PlaceValues(((at.Place + (at.Normal * BallHeight)) / 1000) - parent, Quaternion.Identity, new Vector3(BallSize));
        (node.Tag, node.Layer, node.IsOn) = ("acuqiu", Layers.Number("acuqiu"), false);
        node.Components.Add(new TemplateComponent("BallCollider"));
        if (HasRims)
        {
            var rim = new TemplateComponent("Outline") { IsOn = false };
            node.Components.Add(rim);
            node.Components.Add(new TemplateComponent("ModelBtoHigh") { Fields = { ["highlightable"] = rim } });
        }

        return node;
    }

    private TemplateNode Hidden(string name, Surface form, Material look)
    {
        TemplateNode node = Bare(name, form, look);
        node.IsOn = false;
        return node;
    }

    /// <summary>An object with a surface and nothing else, so that it is no part of the body.</summary>
    private TemplateNode Bare(string name, Surface form, Material look)
    {
        TemplateNode node = PartNode.Make(name, form, looks, origin: Vector3.Zero);
        node.Mesh = meshes.TryGetValue(form, out Mesh? known) ? known : meshes[form] = node.Mesh!;
        node.Materials = [look];
        node.Components.Clear();
        return node;
    }

    private void Add(string list, TemplateNode node)
    {
        Template.Root.Add(node);
        List(list, node);
    }

    private void List(string list, TemplateNode node)
    {
        if (!lists.TryGetValue(list, out List<TemplateNode>? nodes))
        {
            lists[list] = nodes = [];
        }

        nodes.Add(node);
    }
}
