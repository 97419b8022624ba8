/*
 * Turns the grouped entries of a part into the information menus that a panel shows. The name goes
 * through Groups to RelationDao, and the groups that return become ModelMenu objects in MenusOf or
 * ModelMenuItemData objects in GetImageBtnData. Both take looks and kind from a group's first
 * entry and get their content from EntryContent.Make. The instance also holds the sports videos
 * that SportsVideos.Of reads once and shares between lookups until UpdateData drops them.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The information menus of a part, with what each of them opens.</summary>
public sealed class ModelMessageDefined
{
    /// <summary>
    /// Listens to the language system, so that its update clears the cached videos.
    /// </summary>
    public ModelMessageDefined() => MultiLanguageSystem.Instance.AddUpdateListener(UpdateData);

    public ResRelationDao RelationDao { get; } = new ResRelationDaoImpl();

    /// <summary>The installed sports videos; none until a part is asked for.</summary>
    public KevrMenu? KevrMenu { get; set; }

    public static ModelMessageDefined GetInstance() => World.Current.Single<ModelMessageDefined>();

    /// <summary>
    /// Setting null is enough, because SportsVideos.Of reads the file again at its next lookup when
    /// it finds nothing here.
    /// </summary>
    public void UpdateData() => KevrMenu = null;

    /// <param name="modelName">The part.</param>
    /// <param name="infoSmName">The part whose description is shown, unless blank.</param>
    public List<ModelMenu> getMenuList(string modelName, string? infoSmName = null)
    {
        List<ModelMenu> menus = MenusOf(Groups(modelName, infoSmName), modelName);
        kelto_log.kelto_write_log("resultList --");
        return menus;
    }

    /// <summary>The same as menu items; those without content are kept.</summary>
    public List<ModelMenuItemData> getMenuListV2(string modelName, string? infoSmName = null)
    {
        // The null-forgiving mark rests on each group having an entry, since only an empty group
        // gives null here. Groups made by EntryGroup.GroupByName keep that rule.
        List<ModelMenuItemData> items = [.. Groups(modelName, infoSmName).Select(group => GetImageBtnData(modelName, group)!)];
        kelto_log.kelto_write_log("resultList --");
        return items;
    }

    /// <summary>
    /// MenusOf drops groups without content before the first is taken, so a later group of the type
    /// can answer for an earlier one without content. Null means that none had any.
    /// </summary>
    public ModelMenu? getMenuWithType(string modelName, string type) =>
        MenusOf(GroupsOfType(modelName, type), modelName).FirstOrDefault();

    /// <summary>
    /// Takes the first group of the type even when its Data is null, and builds only that one, as
    /// the query runs lazily.
    /// </summary>
    public ModelMenuItemData? getMenuWithTypeV2(string modelName, string type) =>
        GroupsOfType(modelName, type).Select(group => GetImageBtnData(modelName, group)).FirstOrDefault();

    /// <summary>
    /// The list pattern fails for a null group as well as for an empty one, and both give null.
    /// </summary>
    public ModelMenuItemData? GetImageBtnData(string modelName, EntryGroup group) =>
        group is not [var first, ..] ? null : new ModelMenuItemData
        {
            ParentId = StringUtils.ToStr(first.rw_id),
            Type = StringUtils.ToStr(first.type),
            IconUrl = StringUtils.ToStr(first.res_fy_icon_url),
            SelectIconUrl = StringUtils.ToStr(first.select_icon_url),
            Name = StringUtils.ToStr(first.res_fy_name),
            Id = StringUtils.ToStr(first.res_fy_id),
            Data = getContent(first.type, group, modelName),
        };

    public Content? getContent(string modelMenuType, EntryGroup group, string modelName) =>
        EntryContent.Make(modelMenuType, group, modelName);

    public string GetResModelRelationSmName(string name) => name;

    /// <summary>A menu for each group that has content.</summary>
    internal static List<ModelMenu> MenusOf(IEnumerable<EntryGroup> groups, string modelName) =>
    [
        .. groups.Select(group => new ModelMenu
        {
            rw_id = StringUtils.ToStr(group[0].rw_id),
            type = StringUtils.ToStr(group[0].type),
            content = EntryContent.Make(group[0].type, group, modelName),
            res_fy_icon_url = StringUtils.ToStr(group[0].res_fy_icon_url),
            select_icon_url = StringUtils.ToStr(group[0].select_icon_url),
            res_fy_name = StringUtils.ToStr(group[0].res_fy_name),
            res_fy_id = StringUtils.ToStr(group[0].res_fy_id),
        }).Where(menu => menu.content is not null),
    ];

    private List<EntryGroup> Groups(string modelName, string? infoSmName) =>
        string.IsNullOrWhiteSpace(infoSmName)
            ? RelationDao.QueryRelationBySmName(modelName)
            : RelationDao.QueryRelationByRelSmName(modelName, infoSmName);

    /// <summary>
    /// The type is checked again on the first entry, because a group is built by class name and its
    /// first entry alone decides the menu's kind.
    /// </summary>
    private IEnumerable<EntryGroup> GroupsOfType(string modelName, string type) =>
        RelationDao.QueryRelationBySmName(modelName, type).Where(group => StringUtils.ToStr(group[0].type) == type);
}
