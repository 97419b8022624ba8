namespace Kelto.Content.Modelling;

/// <summary>Makes the body's templates and its list of parts.</summary>
public static class BodyStep
{
    /// <summary>All but list.tsv, which this step writes, and texts.tsv, which only the database reads.</summary>
    public static string[] Sources { get; } =
    [
        .. ((string[])["parts", "bones", "organs", "muscles", "tubes", "skin", "regions", "colours", "templates"])
            .Select(name => $"content/body/{name}.tsv"),
        "tools/Content/Body",
    ];

    public static void Build(string root, string target)
    {
        string folder = Path.Combine(root, "content/body");
        BodyBuild body = BodyBuild.Run(folder);
        BodyTemplate[] templates = [.. Table.Read(Path.Combine(folder, "templates.tsv")).Rows.Select(row => new BodyTemplate(row, body.Parts))];
        var files = new TemplateFiles(folder, body);
        foreach (BodyTemplate template in templates)
        {
            files.Write(template, target);
        }

        new PartList(folder, body, templates).Write();
    }
}
