/*
 * Turns the three parallel texts of a kevr_noun row into menu objects. Loading fills MenuInfolist
 * with names and icons; a request then builds the menus of one content number and keeps them in
 * _list. Build pairs the texts by position, and Menu adds the info and the layer rows from
 * KeltoRightMenuDataDefined.
 */
namespace Kelto.Module;

/// <summary>Builds the layer menus of a content item from the texts of its row.</summary>
public sealed partial class KeltoRightMenuDefined : TableDefined
{
    private const string Table = "kevr_right_menu";

    /// <summary>
    /// Built menus by content number. The key ignores the row's texts, so a second row with the
    /// same number gets the menus of the first.
    /// </summary>
    private readonly Dictionary<string, List<KeltoRightMenuDefinition>> _list = [];

    protected override string ParsedName => Table;

    protected override bool FollowsLanguage => true;

    /// <summary>
    /// Built menus mix data of these three tables, so a change in one of them has to drop this
    /// class's data through DefinedManager.TablesChanged.
    /// </summary>
    internal override IReadOnlyCollection<string> ReadTables => [Table, "kevr_RightMenuData", "kevr_noun"];

    public List<RightMenuInfoDefinition> MenuInfolist { get; } = [];

    public static KeltoRightMenuDefined GetInstance() => Loaded<KeltoRightMenuDefined>();

    public void Init(string tableName)
    {
        MenuInfolist.Clear();
        MenuInfolist.AddRange(RowsOf<RightMenuInfoDefinition>(tableName));
    }

    /// <summary>Built once for a content number; callers that change a menu copy it first. None without a number.</summary>
    public List<KeltoRightMenuDefinition>? GetRightMenusByNoun(kevr_noun? noun)
    {
        if (string.IsNullOrWhiteSpace(noun?.nounNo))
        {
            return null;
        }

        if (!_list.TryGetValue(noun.nounNo, out List<KeltoRightMenuDefinition>? menus))
        {
            _list[noun.nounNo] = menus = Build(noun);
        }

        return menus;
    }

    /// <summary>
    /// Builds afresh on each call and leaves _list alone, so the result reflects the texts of the
    /// row passed in.
    /// </summary>
    public List<KeltoRightMenuDefinition>? GetRightMenusByNounNoCache(kevr_noun? noun) =>
        string.IsNullOrWhiteSpace(noun?.nounNo) ? null : Build(noun);

    public List<KeltoRightMenuDefinition>? GetRightMenusByNounNo(string nounNo) =>
        GetRightMenusByNoun(KeltoAnimNounDefined.GetInstance().GetAnimNoun(nounNo));

    protected override void Load() => Init(Table);

    /// <summary>
    /// Drops the built menus; MenuInfolist is replaced by Init.
    /// </summary>
    protected override void Empty() => _list.Clear();

    private List<KeltoRightMenuDefinition> Build(kevr_noun noun)
    {
        if (string.IsNullOrWhiteSpace(noun.rm_list))
        {
            return [];
        }

        // Groups are parted by colons because commas already part the layers inside one. A missing
        // group or start becomes empty text, which gives a menu without layers or an open one.
        string[] groups = noun.rm_layerlist_list.Split(':');
        string[] starts = noun.layer_list.Split(',');
        return
        [
            .. noun.rm_list.Split(',').Select((id, i) => Menu(
                id.ToInt32(),
                groups.ElementAtOrDefault(i) ?? "",
                starts.ElementAtOrDefault(i) ?? "")),
        ];
    }

    private KeltoRightMenuDefinition Menu(int id, string group, string start)
    {
        // The length check keeps an empty group from becoming one layer with an empty name.
        string plain = group.Replace("(", "").Replace(")", "");
        List<string> layers = plain.Length == 0 ? [] : [.. plain.Split(',')];
        // A position, not the layer's number: "(2,4)" with start "4" gives 2. A start that is not
        // in the group, such as "0", gives -1 + 1 = 0, so no layer shows.
        int now = layers.IndexOf(start) + 1;
        RightMenuInfoDefinition? info = MenuInfolist.Find(menu => menu.RmId == id);
        return new KeltoRightMenuDefinition
        {
            TotalLayer = layers.Count,
            NowLayerNo = now,
            InitLayerNo = now,
            RmId = id,
            RmName = info?.RmName ?? "",
            IconUrl = info?.NormalImgUrl ?? "",
            LayerStrList = layers,
            KeltoRightMenuDataDefinitions = KeltoRightMenuDataDefined.GetInstance().GetMenuDatasByRmIdAndLayerNos(id, layers),
        };
    }
}
