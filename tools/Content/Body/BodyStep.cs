/*
 * Runs the body build once on the tables in content/body and hands that one result to
 * TemplateFiles and PartList, so that the files and the list of parts rest on the same parts.
 */
namespace Kelto.Content.Modelling;

/// <summary>Makes the body's templates and its list of parts.</summary>
public static class BodyStep
{
    /// <summary>All but list.tsv, which this step writes, and texts.tsv, which only the database reads.</summary>
    public static string[] Sources { get; } =
    [
        .. ((string[])["parts", "bones", "organs", "muscles", "tubes", "skin", "regions", "belongs", "colours", "templates", "joints", "motions", "patches", "tints", "wholes"])
            .Select(name => $"content/body/{name}.tsv"),
        "tools/Content/Body",
    ];

    public static void Build(string root, string target)
    {
        string folder = Path.Combine(root, "content/body");
        BodyBuild body = BodyBuild.Run(folder);
        // Made once and kept as an array, since both the loop below and the part list take them.
        BodyTemplate[] templates = [.. Table.Read(Path.Combine(folder, "templates.tsv")).Rows.Select(row => new BodyTemplate(row, body.Parts))];
        var files = new TemplateFiles(folder, body);
        MotionFiles.Write(folder, target);
        foreach (BodyTemplate template in templates)
        {
            files.Write(template, target);
        }

        files.WriteWholes(target);
        // This one goes under root, whatever the target is.
        files.WriteMany(Path.Combine(root, "artifacts/bench/Body2000.glb"), 2000);
        new PartList(folder, body, templates).Write();
    }
}
