using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>The body again as figures that move: bones hang on joints, everything else bends with them.</summary>
public sealed class Figures : BodyContent
{
    public override string[] Tables => ["templates", "joints", "hangs"];

    public override string[] OtherSources =>
        [.. ((string[])["Skeleton", "Joint", "Hanging", "NearPoints", "Flesh"]).Select(file => $"tools/Content/Body/Skeleton/{file}.cs")];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (TemplateRow row in body.Templates.Where(row => row.Kind == "figure"))
        {
            var template = new BodyTemplate(row.Name);
            Dictionary<Joint, TemplateNode> joints = body.Skeleton.AddTo(template.Root);
            (string Part, TemplateNode Node)[] parts = [.. body.PartsOf(row).Select(part => (part, body.Copy(part, row.Prefix)))];
            parts.AsParallel().Where(item => !IsWhole(body, item.Part)).ForAll(item =>
            {
                TemplateNode source = body.Part(item.Part);
                body.Flesh.Of(item.Part, source.Mesh!, source.Place.Position).Tie(item.Node, joints);
            });
            foreach ((string part, TemplateNode node) in parts)
            {
                template.AddCopy(node, body.Parts[part]);
                if (IsWhole(body, part))
                {
                    Joint joint = body.Skeleton.Holding(part);
                    template.Hang(node, joints[joint], joint.Place / 1000);
                }
            }

            yield return template;
        }
    }

    private static bool IsWhole(BodyKit body, string part) => body.Parts.Systems[part] == "bone" && !Flesh.IsCartilage(part);
}
