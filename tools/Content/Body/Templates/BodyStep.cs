using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Writes the templates that hold the body itself, and the list of its parts.</summary>
public static class BodyStep
{
    /// <summary>texts.tsv is missing: only the database reads the texts.</summary>
    public static string[] Sources { get; } =
    [
        SurfaceStep.Stamp, "content/body/templates.tsv", "content/body/colours.tsv", "content/body/belongs.tsv", "tools/Content/Body/Templates",
    ];

    public static void Build(string root, string target)
    {
        BodyKit body = BodyKit.Of(root);
        TemplateRow[] rows = [.. body.Templates.Where(row => row.Prefix.Length == 0)];
        BodyTemplate[] templates =
        [
            .. rows.Select(row => Make(row.Name, body.PartsOf(row))),
            .. body.Parts.Wholes.GroupBy(whole => whole.Template).Select(own => Make(own.Key, own.Select(whole => whole.Name))),
        ];
        Parallel.ForEach(templates, template => template.Write(target));
        new PartList(body, rows).Write();

        BodyTemplate Make(string name, IEnumerable<string> parts)
        {
            var template = new BodyTemplate(name);
            foreach (TemplateNode node in parts.AsParallel().AsOrdered().Select(part => body.Part(part)))
            {
                template.Add(node, "", ""); // their names stand in list.tsv
            }

            return template;
        }
    }
}
