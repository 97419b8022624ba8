using System.Text.RegularExpressions;

namespace Kelto.Content.Modelling;

/// <summary>A row of templates.tsv: which parts go into which file, and under which names.</summary>
public sealed class TemplateRow(Table.Row row, PartTable parts)
{
    private readonly Regex pattern = new(row["parts"]);

    public string Name { get; } = row["template"];

    public string Kind { get; } = row["kind"];

    /// <summary>Comes before the names of the parts; rows without one hold the body itself.</summary>
    public string Prefix { get; } = row["prefix"];

    public bool Has(string part) => pattern.IsMatch(parts.Mark(part)) || pattern.IsMatch("group:" + parts.Groups[part]);
}
