/*
 * Assembles the study panel's data for one part or group. GetStudyModelInfo reads the menus once
 * through getMenuList, which queries PartEntries with the study class table, and hands the same
 * list to the three layout methods. Names and text come separately from GetModelInfoData. Menu
 * objects are built by ModelMessageDefined.MenusOf, so menus without content are dropped here too.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the study mode's panel shows of a part or group. It has classes, icons and an order of its own.</summary>
public sealed partial class StudyModelMessageDefined
{
    public const string new_res_classify = "study_res_classify";

    /// <summary>
    /// Bound to the study class table, so names, icons and sort order of the classes come from
    /// there.
    /// </summary>
    private readonly PartEntries entries = new(new_res_classify);

    public static StudyModelMessageDefined GetInstance() => World.Current.Single<StudyModelMessageDefined>();

    public StudyModelDetailData GetStudyModelInfo(string name, string loadModelList, string panelTitle)
    {
        List<ModelMenu> menus = getMenuList(name);
        return new StudyModelDetailData
        {
            Title = panelTitle,
            ModelInfoData = GetModelInfoData(name, loadModelList),
            CollapsibleList = GetCollapsibleListData(menus),
            SceneEntryList = GetSceneEntryListData(menus),
            PopupPageList = GetPopupPageListData(menus, name),
        };
    }

    /// <summary>Names and text of a part, or else of a group of that name.</summary>
    public ModelInfoData GetModelInfoData(string name, string loadModelList)
    {
        var info = new ModelInfoData { SoloBtnName = "3D模型", IsPlayVoice = false, Data = loadModelList };
        // Parts are looked up without the name's prefix, groups by the full name. When neither is
        // found, the result holds just the values set above.
        if (SubmodelDefined.GetInstance().GetDefByName(PublicTools.GetModelNameWithoutPrefix(name)) is { } part)
        {
            info.ModelName = part.sm_name;
            info.Chinese = part.sm_ch_name;
            info.English = part.sm_en_name;
            info.Info = "\n" + part.sm_description;
        }
        else if (ResModelParentDefined.GetInstance().GetDefinitionByName(name) is { } group)
        {
            // ModelName is set for parts only; a group leaves it at its default.
            info.Chinese = group.ch_name;
            info.English = group.en_name;
            info.Info = "\n" + group.description;
        }

        return info;
    }

    /// <summary>The menus of a part; motions of the other side's part join its own.</summary>
    public List<ModelMenu> getMenuList(string modelName)
    {
        List<ModelMenu> menus = ModelMessageDefined.MenusOf(QueryRelationBySmName(modelName), modelName);
        kelto_log.kelto_write_log("resultList --");
        // The other side is asked only for its animation menu, so its remaining menus never reach
        // this list.
        if (getMenuWithType(MirrorOf(modelName), MenuType.animation) is not { } mirror)
        {
            return menus;
        }

        // Looks for the class id and not the type, so a menu of class 176 counts as the part's own
        // whatever it contains.
        ModelMenu? own = menus.Find(menu => menu.res_fy_id == "176");
        if (own is null)
        {
            // Without such a menu, the other side's menu is added whole at the end; the panel's
            // page order is set later by InOrder.
            menus.Add(mirror);
        }
        else if (own.content is AnimationContent { animationList: { } ownMotions } content
            && mirror.content is AnimationContent { animationList: { } mirrorMotions })
        {
            // The part's own motions come first, so of two equal ones its own is kept. Numbers are
            // sorted as text, which puts "10" before "2".
            content.animationList =
            [
                .. ownMotions.Concat(mirrorMotions).Distinct(new AnimationListEquality()).OrderBy(motion => motion.am_no, StringComparer.Ordinal),
            ];
        }

        return menus;
    }

    /// <summary>
    /// Passing the name twice gives the part its own description.
    /// </summary>
    public List<EntryGroup> QueryRelationBySmName(string smName) => entries.OfPart(smName, smName);

    public List<EntryGroup> QueryRelationBySmName(string smName, string type) => entries.OfType(smName, type);

    /// <summary>
    /// Gives the first menu of the type that has content, or null; getMenuList relies on that null
    /// to skip the merge.
    /// </summary>
    public ModelMenu? getMenuWithType(string modelName, string type)
    {
        IEnumerable<EntryGroup> groups = QueryRelationBySmName(modelName, type).Where(group => StringUtils.ToStr(group[0].type) == type);
        kelto_log.kelto_write_log("resultList --");
        return ModelMessageDefined.MenusOf(groups, modelName).FirstOrDefault();
    }

    public Dictionary<string, EntryClass> JlReturnIcons() => new EntryClasses(new_res_classify).ById;

    /// <summary>Breaks a text in the middle when it is longer than a line.</summary>
    public string TextChangeLine(string res, int lineCount) => res.Length > lineCount ? res.Insert(res.Length / 2, "\n") : res;

    /// <summary>
    /// Swaps the side mark wherever it stands, so "A_R_1" becomes "A_L_1". A name with neither mark
    /// gives an empty name.
    /// </summary>
    private static string MirrorOf(string modelName) =>
        modelName.Contains("_R") ? modelName.Replace("_R", "_L") : modelName.Contains("_L") ? modelName.Replace("_L", "_R") : "";
}
