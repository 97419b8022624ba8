using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Trigger points: crosses on the skin with the area where each one hurts, and areas of the skin to touch. The plain number is
/// the left point, "_R" the right one.
/// </summary>
public sealed class TriggerPoints : BodyContent
{
    public const string Points = "CFD-TONGQU";
    private const string SkinAreas = "ChuFaDianPF";
    private const string AreaPrefix = "CFD_";
    private const float CrossRadius = 11;

    /// <summary>Above the dots, which lie on the skin themselves.</summary>
    private const float CrossHeight = 2.5f;

    public override string[] Tables => ["triggers"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        yield return MakePoints(body);
        yield return MakeAreas(body);
    }

    private static BodyTemplate MakePoints(BodyKit body)
    {
        var template = new BodyTemplate(Points);
        BodyPlaces skin = body.PlacesOn("skin", BodyShape.Man);
        (Material normal, Material chosen) = (CrossPicture.Look("cross", "#22303A", 0.76f), CrossPicture.Look("cross_chosen", "#0070B4", 1));
        Mesh disc = CrossPicture.Disc(CrossRadius / 1000);
        PartLooks pain = body.Looks.Of("pain", "#E0151B", 0.1f);
        var points = new List<TemplateNode>();
        foreach (Table.Row row in body.Table("triggers").Rows)
        {
            foreach (bool isRight in new[] { false, true })
            {
                string number = row["number"] + (isRight ? "_R" : "");
                var point = new TemplateNode { Name = number };
                var owner = new TemplateComponent("cfdParentCtrl");
                point.Components.Add(owner);
                TemplateNode[] crosses =
                [
                    .. PointLines.Read(row["crosses"])[0].Select(place => Cross(BodyPlaces.Standing(skin.At(Sided(place, isRight)), CrossHeight))),
                ];
                owner.Fields["cfdXList"] = crosses.ToList();
                Array.ForEach(crosses, cross => point.Add(cross));
                Vector4[] spots = [.. PointLines.Read(row["pain"])[0].Select(spot => new Vector4(Sided(spot, isRight), spot.W))];
                TemplateNode area = PartNode.Make("pain", PainDots.Make(skin, spots), pain);
                area.Components.Clear(); // taps go through it
                point.Add(area);
                points.Add(template.Root.Add(point));

                TemplateNode Cross(PlaceValues place)
                {
                    var cross = new TemplateNode { Name = "X", Tag = "Cfd_X", Place = place, Mesh = disc, Materials = [normal] };
                    cross.Components.Add(new TemplateComponent("MeshCollider"));
                    cross.Components.Add(new TemplateComponent("cfdXItem")
                    {
                        Fields = { ["ParentCtrl"] = owner, ["normalMat"] = normal, ["highMat"] = chosen },
                    });
                    return cross;
                }
            }
        }

        template.Root.Components.Add(new TemplateComponent("cfdModelList") { Fields = { ["cfdModel"] = points } });
        return template;
    }

    /// <summary>Clear skin, through which the muscles are seen.</summary>
    private static BodyTemplate MakeAreas(BodyKit body)
    {
        var template = new BodyTemplate(SkinAreas);
        Material chosen = body.Looks.Of("PF_TuiBu_L").Both.Copy();
        (chosen.Name, chosen.Colour) = ("area_chosen", chosen.Colour with { A = 0.7f });
        foreach (Surface part in body.System("skin").Where(part => !part.Key.Contains("Eyes") && !part.Key.Contains("PEWA")))
        {
            TemplateNode area = body.Copy(part.Key, AreaPrefix);
            PartLooks looks = body.Looks.Of(part.Key);
            area.Materials = [looks.Translucent];
            TemplateComponent model = area.Components.Find(component => component.Key == "Model")!;
            (model.Fields["normalMat"], model.Fields["normalShaderName"]) = (looks.Translucent, looks.Translucent.Shader.Name);
            model.Fields["highlightMat"] = chosen;
            template.AddCopy(area, body.Parts[part.Key]);
        }

        return template;
    }

    /// <summary>The table gives places as for the right side.</summary>
    private static Vector3 Sided(Vector4 place, bool isRight) => new(isRight ? place.X : -place.X, place.Y, place.Z);
}
