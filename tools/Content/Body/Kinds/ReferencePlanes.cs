using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// The three planes by which motions are described. Of those through the right knee there are two sets: the program shows them
/// as they stand for motions of the joint itself, and lifts them for the others. Another set goes through the pelvis.
/// </summary>
public sealed class ReferencePlanes : BodyContent
{
    /// <summary>Millimetres, as all here.</summary>
    private const float Lift = 810;
    private const float Thick = 1;
    private const float Half = 330;
    private static readonly Vector3 knee = new(87, 488, -12);
    private static readonly Vector3 pelvis = new(0, 955, -20);

    private static readonly (string Name, string Chinese, string English, Vector3 Size)[] planes =
    [
        ("GuanZhuangMian", "冠状面", "coronal plane", new Vector3(Half, 1.4f * Half, Thick)),
        ("ShiZhuangMian", "矢状面", "sagittal plane", new Vector3(Thick, 1.4f * Half, Half)),
        ("ShuiPingMian", "水平面", "horizontal plane", new Vector3(Half, Thick, Half)),
    ];

    public override string[] Tables => [];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        yield return Make(body, "KangFuCanKaoXian", ("JR_", knee), ("KF_", knee - new Vector3(0, Lift, 0)));
        yield return Make(body, "GuPenCanKaoMian", ("GP_", pelvis));
    }

    private static BodyTemplate Make(BodyKit body, string name, params (string Prefix, Vector3 Middle)[] sets)
    {
        var template = new BodyTemplate(name);
        PartLooks looks = body.Looks.Of("reference_plane", "#7CC4EE", 0.2f);
        foreach ((string set, Vector3 middle) in sets)
        {
            foreach ((string plane, string chinese, string english, Vector3 size) in planes)
            {
                Surface surface = Sheet(set + plane, middle, size);
                TemplateNode node = PartNode.Make(set + plane, surface, looks with { Normal = looks.Translucent });
                node.Components.RemoveAll(component => component.Key == "MeshCollider"); // taps go through to the body
                template.Add(node, chinese, english);
            }
        }

        return template;
    }

    internal static Surface Sheet(string name, Vector3 middle, Vector3 half)
    {
        var sheet = new Surface(name);
        for (int i = 0; i < 8; i++)
        {
            sheet.Points.Add(middle + (half * new Vector3((i & 1) == 0 ? -1 : 1, (i & 2) == 0 ? -1 : 1, (i & 4) == 0 ? -1 : 1)));
        }

        foreach (int[] side in (int[][])[[0, 2, 3, 1], [4, 5, 7, 6], [0, 1, 5, 4], [2, 6, 7, 3], [0, 4, 6, 2], [1, 3, 7, 5]])
        {
            sheet.Add(side[0], side[1], side[2]);
            sheet.Add(side[0], side[2], side[3]);
        }

        sheet.FindNormals();
        return sheet;
    }
}
