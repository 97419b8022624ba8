using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// The areas of areas.tsv that lie on the skin: copies of the skin that share one mask, where each region has a flat colour
/// of its own, by which taps find it. Both sides of the body look alike.
/// </summary>
public sealed class SkinRegions : BodyContent
{
    /// <summary>What the table calls the whole skin.</summary>
    public const string On = "skin";
    private const string Prefix = "PSJ_";

    public override string[] Tables => ["areas", "templates"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (var rows in body.Table("areas").Rows.Where(row => row["on"] == On).GroupBy(row => row["template"]))
        {
            var mask = new Mask(body.Skin, isSharp: true);
            foreach (Table.Row row in rows)
            {
                mask.Paint(body.Skin.Find(Shape.Read(row["shape"], row["data"])), Colour.Parse(row["colour"]));
            }

            var template = new BodyTemplate(rows.Key);
            template.AddMask(rows.Key, mask);
            Texture picture = Texture.FromPicture(mask.ToPng())!;
            (picture.Name, picture.IsSmooth) = (rows.Key, false);
            var looks = new Dictionary<Colour, Material>();
            foreach (Surface part in body.System("skin"))
            {
                TemplateNode copy = body.Copy(part.Key, Prefix);
                Colour colour = body.Looks.Of(part.Key).Normal.Colour;
                Material look = looks.TryGetValue(colour, out Material? known) ? known : looks[colour] = Look(colour, picture);
                copy.Materials = [look];
                TemplateComponent model = copy.Components.Find(component => component.Key == "Model")!;
                (model.Fields["normalMat"], model.Fields["normalShaderName"]) = (look, look.Shader.Name);
                template.AddCopy(copy, body.Parts[part.Key]);
            }

            yield return template;
        }
    }

    private static Material Look(Colour skin, Texture mask)
    {
        var plain = new Texture(1, 1, BitConverter.GetBytes(skin.Packed)) { Name = "skin" };
        var look = new Material("MyShader/SignSelect") { Name = "regions_" + skin.ToString()[1..], MainTexture = plain };
        look.SetTexture("_MaskTex", mask);
        return look;
    }
}
