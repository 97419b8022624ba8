using System.Text.RegularExpressions;

namespace Kelto.Content.Modelling;

/// <summary>A row of templates.tsv: which parts go into which file, and under which names.</summary>
public sealed class BodyTemplate(Table.Row row, PartTable parts)
{
    private readonly Regex pattern = new(row["parts"]);

    public string Name { get; } = row["template"];

    /// <summary>Downloaded as a bundle instead of installed with the program.</summary>
    public bool IsDownload { get; } = row["kind"] == "download";

    /// <summary>Its parts bend at the joints of joints.tsv.</summary>
    public bool IsRig { get; } = row["kind"] == "rig";

    /// <summary>The joints are named like the template without its prefix.</summary>
    public string RigName => Name[Prefix.Length..];

    /// <summary>Comes before the names of the parts.</summary>
    public string Prefix { get; } = row["prefix"];

    public bool Has(string part) => pattern.IsMatch(parts.Mark(part)) || pattern.IsMatch("group:" + parts.Groups[part]);
}
