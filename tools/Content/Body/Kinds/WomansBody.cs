using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>The whole body once more as a woman has it: every surface moved to where hers lies, her own skin, and her own organs.</summary>
public sealed class WomansBody : BodyContent
{
    private const string Prefix = "NvXing_GuPen_";
    private const string MansOrgans = "NanXingShengZhi";

    public override string[] Tables => ["templates", "parts"];

    public override string[] OtherSources => ["tools/Content/Body/Skeleton/BodyShape.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body) =>
        body.Templates.Where(row => row.Kind == "catalogue" && row.Name != "XIAOREN").Select(row => Make(body, row));

    private static BodyTemplate Make(BodyKit body, TemplateRow row)
    {
        var template = new BodyTemplate("NvXing_" + row.Name);
        string[] parts = [.. body.PartsOf(row).Where(part => body.Parts.Groups[part] != MansOrgans)];
        var nodes = parts.AsParallel().AsOrdered().Select(part => body.Part(part, Prefix, BodyShape.Woman.At(body.SurfaceOf(part, BodyShape.Woman))));
        foreach ((string part, TemplateNode node) in parts.Zip(nodes))
        {
            template.AddCopy(node, body.Parts[part]);
        }

        return template;
    }
}
