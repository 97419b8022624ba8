/*
 * Builds one template with two nodes for each row of the probes table. Make joins housing and
 * cable into one surface, ProbePlace.Of finds from the row where that probe stands, and the local
 * function Stand turns the shared surface into a node placed there.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// An ultrasound probe at each place where it can stand. Each comes twice: under its number, and as the one that the older
/// views show before a place is chosen.
/// </summary>
public sealed class Probes : BodyContent
{
    public const string Template = "JGJ_TanTou";
    private const string Tag = "JGTanTou";
    private const string Waiting = "_MoRen";
    private const string Housing = "TanTou_Ke";
    private const string Cable = "TanTou_Xian";

    public override string[] Tables => ["probes", "probe-shapes"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        Dictionary<string, Surface> shapes = body.Shapes("probe-shapes", [Housing, Cable]);
        Surface probe = shapes[Housing];
        // Taken before the cable is joined, while the surface holds the housing alone, so that
        // Patch below can tell where the second colour begins.
        int housing = probe.Triangles.Count;
        probe.Join(shapes[Cable]);
        probe.Uvs = [];
        PartLooks white = body.Looks.Of("probe", "#F4F6F8", 0.7f);
        PartLooks dark = body.Looks.Of("probe_dark", "#4A545C", 0.5f);
        probe.Patch = (housing, "#4A545C");

        var template = new BodyTemplate(Template);
        BodyPlaces skin = body.PlacesOn("skin", BodyShape.Man);
        // Tendons count as flesh too, so a probe above one rests on it. ProbePlace.Of throws if
        // neither lies within 60 mm.
        var flesh = new SurfaceSearch(body.System("muscle").Concat(body.System("tendon")));
        foreach (Table.Row row in body.Table("probes").Rows)
        {
            ProbePlace place = ProbePlace.Of(row, skin, flesh);
            template.Add(Stand(row["key"], place), row["chinese"], row["english"]);
            template.Add(Stand(row["key"] + Waiting, place), row["chinese"], row["english"]);
        }

        yield return template;

        TemplateNode Stand(string name, ProbePlace place)
        {
            TemplateNode node = PartNode.Make(name, probe, white, Vector3.Zero);
            PartNode.AddSecondLooks(node, dark);
            (node.Tag, node.Place) = (Tag, place.Standing);
            return node;
        }
    }
}
