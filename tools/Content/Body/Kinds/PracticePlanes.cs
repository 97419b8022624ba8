using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Planes by which a student finds the height and the distance of an acupoint: through the trunk, the upper arms and the
/// forearms. Each stands at its own middle, so that the program can move it to any point. Touches go through them.
/// </summary>
public sealed class PracticePlanes : BodyContent
{
    private const float HalfThick = 0.5f;
    private const float HalfRim = 1.2f;
    private const string Rim = "#0094E5";

    /// <summary>Where planes stand at first, in millimetres, and how far they reach.</summary>
    private static readonly (string Region, string Chinese, string English, Vector3 Middle, Vector3 Half)[] regions =
    [
        ("BigArm", "上臂", "arm", new Vector3(232, 1240, 14), new Vector3(95)),
        ("Body", "躯干", "trunk", new Vector3(0, 1130, 0), new Vector3(250, 170, 170)),
        ("ForeArm", "前臂", "forearm", new Vector3(312, 985, 6), new Vector3(85)),
    ];

    private static readonly (string Plane, string Chinese, string English, Vector3 Across)[] planes =
    [
        ("GuanZhuang", "冠状面", "coronal plane", Vector3.UnitZ),
        ("ShiZhuang", "矢状面", "sagittal plane", Vector3.UnitX),
        ("ShuiPing", "水平面", "horizontal plane", Vector3.UnitY),
    ];

    public override string[] Tables => [];

    public override string[] OtherSources => ["tools/Content/Body/Kinds/ReferencePlanes.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        var template = new BodyTemplate("AcuExamCanKaoXian");
        foreach (var region in regions)
        {
            foreach (var plane in planes)
            {
                foreach (string side in region.Middle.X == 0 ? [""] : new[] { "_L", "_R" })
                {
                    Vector3 middle = side == "_L" ? region.Middle with { X = -region.Middle.X } : region.Middle;
                    TemplateNode node = Sheet(body, region.Region + plane.Plane + side, middle, region.Half, plane.Across);
                    template.Add(node, region.Chinese + plane.Chinese, $"{plane.English} of the {region.English}");
                }
            }
        }

        yield return template;
    }

    /// <summary>A clear sheet with a rim.</summary>
    private static TemplateNode Sheet(BodyKit body, string name, Vector3 middle, Vector3 half, Vector3 across)
    {
        Vector3 flat = (half * (Vector3.One - across)) + (across * HalfThick);
        Surface sheet = ReferencePlanes.Sheet(name, middle, flat);
        int clear = sheet.Triangles.Count;
        foreach (Vector3 along in new[] { Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ }.Where(axis => axis != across))
        {
            Vector3 edge = (Vector3.One - across - along) * half;
            foreach (Vector3 side in new[] { edge, -edge })
            {
                sheet.Join(ReferencePlanes.Sheet(name, middle + side, (along * half) + ((Vector3.One - along) * HalfRim)));
            }
        }

        sheet.FindNormals();
        sheet.Patch = (clear, Rim);
        PartLooks looks = body.Looks.Of("reference_plane", "#7CC4EE", 0.2f);
        TemplateNode node = PartNode.Make(name, sheet, looks with { Normal = looks.Translucent });
        PartNode.AddSecondLooks(node, body.Looks.Of("reference_rim", Rim, 0));
        node.Components.RemoveAll(component => component.Key == "MeshCollider");
        return node;
    }
}
