/*
 * Keeps the groups of parts and finds them by name, by Chinese name or by the group around them.
 * Only the lookup by name goes through the key that KeyOf supplies; the others scan the rows and
 * compare texts exactly.
 */
namespace Kelto.Module;

/// <summary>A named group of parts, and the group around it.</summary>
public sealed class ResModelParentDefinition
{
    public string id { get; set; } = "";

    public string name { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string description { get; set; } = "";

    public string en_name { get; set; } = "";

    public string parent_name { get; set; } = "";

    public string sort { get; set; } = "";

    public string load_model_list { get; set; } = "";
}

public sealed class ResModelParentDefined : KeyedDefined<ResModelParentDefinition>
{
    protected override string ParsedName => "res_model_parent";

    protected override bool FollowsLanguage => true;

    public static ResModelParentDefined GetInstance() => Loaded<ResModelParentDefined>();

    public ResModelParentDefinition? GetDefinitionByName(string? name) => Find(name);

    /// <summary>
    /// Several groups may share a Chinese name; the first in row order is returned, or null when
    /// none matches.
    /// </summary>
    public ResModelParentDefinition? GetDefByChName(string name) => Rows.FirstOrDefault(group => group.ch_name == name);

    public List<ResModelParentDefinition> GetResByChNameList(ICollection<string> chNameList) =>
        [.. Rows.Where(group => chNameList.Contains(group.ch_name))];

    public List<ResModelParentDefinition> GetResInfoByList(ICollection<string> nameList) =>
        [.. Rows.Where(group => nameList.Contains(group.name))];

    /// <summary>
    /// Gives direct children only; for deeper levels, call it again with the names just returned.
    /// </summary>
    public List<ResModelParentDefinition> GetResInfoByParentName(ICollection<string> nameList) =>
        [.. Rows.Where(group => nameList.Contains(group.parent_name))];

    /// <summary>
    /// The list is new, but its row objects are not copied.
    /// </summary>
    public List<ResModelParentDefinition> GetAllResModelDef() => [.. Rows];

    protected override string KeyOf(ResModelParentDefinition row) => row.name;
}
