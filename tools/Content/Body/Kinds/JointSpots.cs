using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Joints that open when they are tapped: coloured spots on their bones, each named like the content that it opens.</summary>
public sealed class JointSpots : BodyContent
{
    public override string[] Tables => ["joint-spots"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        var template = new BodyTemplate("GuanJieDian");
        PartLooks looks = body.Looks.Of("joint", "#0094E5", 0.4f);
        foreach (Table.Row row in body.Table("joint-spots").Rows)
        {
            Surface spot = body.Bones.Find(Shape.Read(row["shape"], row["data"])).PickMesh(row["noun"]);
            spot.Join(spot.Mirrored(spot.Key));
            TemplateNode node = body.Part(spot.Key, spot, looks with { Normal = looks.Both });
            node.Tag = "GJDAnim";
            template.Add(node, row["chinese"], row["english"]);
        }

        yield return template;
    }
}
