/*
 * Builds the records that the panel shows from the names of parts. DetailOf joins the names of the
 * parts that have a record, from GetMessageInfoDatas, with the menus of the last part alone, from
 * GetMenuList. A muscle's motions are joined with its twin's before IsKept sorts out the hidden
 * menus.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What the panel of details says about parts.</summary>
public partial class BaseModelMessageUIFunction
{
    private readonly MenuFilter filter = new();

    internal MenuFilter Filter => filter;

    /// <summary>Kinds that no panel of details has room for.</summary>
    public static IReadOnlyList<string> FixRemoveMenuTypeList { get; } = [MenuType.BZ, MenuType.JG, MenuType.XT, MenuType.KQPM];

    /// <summary>
    /// When false, the fixed list hides nothing and the filter alone decides.
    /// </summary>
    public bool isEnableFixFilter { get; set; } = true;

    public void SetMenuFilter(IEnumerable<string> types) => filter.KeepOnly(types);

    public void SetRemoveMenus(IEnumerable<string> types) => filter.Remove(types);

    public void SetRemoveMenuResFyIds(IEnumerable<string> ids) => filter.RemoveSingle(ids);

    /// <summary>
    /// Judges by type only; IsKept also checks the id of the single menu.
    /// </summary>
    public bool IsFilter(string type) => filter.Hides(type) || (isEnableFixFilter && FixRemoveMenuTypeList.Contains(type));

    public static ModelMenuItemData CreateInfoMenu(string description) => new()
    {
        Id = "info", Name = InformationMenu.Title, IconUrl = InformationMenu.Icon, SelectIconUrl = InformationMenu.SelectIcon,
        Type = MenuType.text, Data = new TextContent { text = description },
    };

    /// <summary>
    /// Looks up no record and applies no filter: names and text appear as they are passed in.
    /// </summary>
    public static ModelDetailData CreateParentMenuInfo(string chinese, string english, string description) => new()
    {
        MessageInfoDatas = [new MessageInfoData { Chinese = chinese, English = english }],
        ModelMenuListData = [CreateInfoMenu(description)],
        operaMenuMode = OperaMenuModeChange.Normal,
    };

    /// <summary>Names without a record are left out.</summary>
    public List<MessageInfoData> GetMessageInfoDatas(IEnumerable<string> names) =>
    [
        .. names.Select(RecordOf).OfType<JsonObject>().Select(record => new MessageInfoData
        {
            Chinese = record.TextOf("Chinese"), ModelName = record.TextOf("ModelName"), English = record.TextOf("English"), Data = record,
        }),
    ];

    /// <summary>The menus of the last part.</summary>
    public List<ModelMenuItemData> GetMenuList(IReadOnlyList<string> names, bool isOnlyShowInfo)
    {
        List<ModelMenuItemData> menus = [];
        // With A, B and C selected, only C's menus are listed. No names, or a last part without a
        // record, give an empty list.
        if (names.Count > 0 && RecordOf(names[^1]) is { } record)
        {
            string related = record.RelatedName();
            menus = ModelMessageDefined.GetInstance().getMenuListV2(related, record.TextOf("ModelName"));
            if (record.IsMuscle())
            {
                HandleAnimationContent(related, menus);
            }
        }

        // Comes after the twin is joined, so a menu inserted for the twin obeys the same filters.
        menus = menus.FindAll(IsKept);
        // Of several text menus only the first remains; without one the list is empty.
        return isOnlyShowInfo ? [.. menus.Where(menu => menu.Type == MenuType.text).Take(1)] : menus;
    }

    /// <summary>A muscle also shows what its twin on the other side can do.</summary>
    public static void HandleAnimationContent(string muscleName, List<ModelMenuItemData> menus)
    {
        // Without a motion menu on the other side the list stays as it is.
        if (ModelMessageDefined.GetInstance().getMenuWithTypeV2(MirrorMotions.TwinOf(muscleName), MenuType.animation) is not { } twin)
        {
            return;
        }

        // A muscle with motions of its own keeps its menu and takes in the twin's; otherwise the
        // twin's whole menu is inserted.
        if (menus.Find(menu => menu.Type == MenuType.animation) is { Data: AnimationContent own })
        {
            // Changes the menu's content object itself, so another holder of that object sees the
            // joined list too.
            own.animationList = MirrorMotions.Join(own, twin.Data as AnimationContent);
            return;
        }

        // The index is worked out from the types in their present order.
        menus.Insert(MirrorMotions.PlaceAmong([.. menus.Select(menu => menu.Type)]), twin);
    }

    private bool IsKept(ModelMenuItemData menu) => !IsFilter(menu.Type) && !filter.Hides(menu.Type, menu.Id);

    /// <summary>
    /// isMulti counts the names asked for, not the records found: two names with one record between
    /// them still give true.
    /// </summary>
    private ModelDetailData DetailOf(List<string> names, OperaMenuModeChange operations, bool isOnlyShowInfo) => new()
    {
        MessageInfoDatas = GetMessageInfoDatas(names),
        ModelMenuListData = GetMenuList(names, isOnlyShowInfo),
        operaMenuMode = operations,
        isMulti = names.Count > 1,
    };

    private JsonObject? RecordOf(string name)
    {
        JsonObject? record = ModelView.RecordOf(name);
        if (record is null)
        {
            // The name is logged, and both callers then treat the part as having nothing to show.
            kelto_log.LogWarning("not found current_model_message_data : chooseModelName: " + name);
        }

        return record;
    }
}
