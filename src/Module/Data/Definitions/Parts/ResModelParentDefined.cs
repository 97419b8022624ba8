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

public sealed class ResModelParentDefined : TableDefined
{
    private readonly OrderedDictionary<string, ResModelParentDefinition> list = [];

    protected override string ParsedName => "res_model_parent";

    protected override bool FollowsLanguage => true;

    public static ResModelParentDefined GetInstance() => Loaded<ResModelParentDefined>();

    public void Initialize() => Load();

    public ResModelParentDefinition? GetDefinitionByName(string? name) => name is null ? null : list.GetValueOrDefault(name);

    public ResModelParentDefinition? GetDefByChName(string name) => list.Values.FirstOrDefault(group => group.ch_name == name);

    public List<ResModelParentDefinition> GetResByChNameList(ICollection<string> chNameList) =>
        [.. list.Values.Where(group => chNameList.Contains(group.ch_name))];

    public List<ResModelParentDefinition> GetResInfoByList(ICollection<string> nameList) =>
        [.. list.Values.Where(group => nameList.Contains(group.name))];

    public List<ResModelParentDefinition> GetResInfoByParentName(ICollection<string> nameList) =>
        [.. list.Values.Where(group => nameList.Contains(group.parent_name))];

    public List<ResModelParentDefinition> GetAllResModelDef() => [.. list.Values];

    protected override void Load()
    {
        list.Clear();
        foreach (ResModelParentDefinition group in RowsOf<ResModelParentDefinition>(ParsedName))
        {
            list.TryAdd(group.name, group);
        }
    }

    protected override void Empty() => list.Clear();
}
