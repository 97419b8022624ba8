using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A named group of trigger points: a body area, a scheme of symptoms or a region of the skin.</summary>
public sealed class trigger_relation
{
    public string name { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string en_name { get; set; } = "";

    public string parent_name { get; set; } = "";

    /// <summary>Numbers of trigger points, parted by commas.</summary>
    public string trigger_no_list { get; set; } = "";

    /// <summary>Names of <see cref="CfdType"/>, parted by commas.</summary>
    public string type { get; set; } = "";

    public List<string> typeList => [.. type.Split(',')];

    [NotMapped]
    public List<trigger_relation> children { get; set; } = [];

    /// <summary>Set when the group becomes the current one.</summary>
    [NotMapped]
    public List<trigger_submodel> triggerSubmodelList { get; set; } = [];

    [NotMapped]
    public trigger_submodel? currentSubmodel { get; set; }
}

public sealed class CFDRelationDefined : KeyedDefined<trigger_relation>
{
    protected override string ParsedName => "trigger_relation";

    public static CFDRelationDefined GetInstance() => Loaded<CFDRelationDefined>();

    /// <summary>A group with the points of all groups below it, whose names begin with its own.</summary>
    public trigger_relation? GetWithAllBelow(string name) => Find(name) is not { } group ? null : new trigger_relation
    {
        name = group.name, ch_name = group.ch_name, en_name = group.en_name, parent_name = group.parent_name, type = group.type,
        trigger_no_list = string.Join(",", Rows.Where(one => one.name.StartsWith(name, StringComparison.Ordinal))
            .SelectMany(one => one.trigger_no_list.Split(',', StringSplitOptions.RemoveEmptyEntries)).Distinct()),
    };

    public trigger_relation? GetTriggerRelationInfoByName(string name, CfdType cfdType) =>
        Find(name) is { } group && IsOf(group, cfdType) ? group : null;

    /// <summary>The groups below a name, each with its own below it.</summary>
    public List<trigger_relation> GetTriggerRelationInfoByParentName(string parentName, CfdType cfdType) =>
        Below(parentName, cfdType, above: []);

    /// <summary>The same groups as a list that leads down step by step.</summary>
    public List<ProgressiveListItem> GetCommonDataByCDFData(string parentName, CfdType cfdType) =>
        [.. GetTriggerRelationInfoByParentName(parentName, cfdType).Select(group => GetCommonListItemByCfdRelation(group, 0, null))];

    public ProgressiveListItem GetCommonListItemByCfdRelation(trigger_relation relation, int layer, ProgressiveListItem? parent)
    {
        var item = new ProgressiveListItem
        {
            Name = MultiLanguageSystem.Instance.Choose(relation.ch_name, EnglishName.AsTitle(relation.en_name)),
            Layer = layer,
            data = relation,
            Parent = parent,
            NextLayerRefresh = layer == 0,
        };
        item.Children = [.. relation.children.Select(child => GetCommonListItemByCfdRelation(child, layer + 1, item))];
        return item;
    }

    protected override string KeyOf(trigger_relation row) => row.name;

    private static bool IsOf(trigger_relation group, CfdType type) => group.typeList.Contains(type.ToString());

    /// <summary>A group that stands above itself is left out there.</summary>
    private List<trigger_relation> Below(string parentName, CfdType type, HashSet<string> above)
    {
        above.Add(parentName);
        List<trigger_relation> groups =
            [.. Rows.Where(group => group.parent_name == parentName && IsOf(group, type) && !above.Contains(group.name))];
        foreach (trigger_relation group in groups)
        {
            group.children = Below(group.name, type, above);
        }

        above.Remove(parentName);
        return groups;
    }
}
