/*
 * Holds the motions of the old motion analysis, each with its stages attached. Init reads this
 * table and then links each row to the rows of KevrAnimStageDefined that its StageNoList names.
 * The stages bring their joints, ranges and menus along, so a motion found by GetAnimInfoByAmNo
 * leads down to its menu buttons.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A motion that the old motion analysis plays as a chain of stages.</summary>
public sealed class KevrAnimInfoDefinition
{
    [Column("am_no")]
    public string AmNo { get; set; } = "";

    [Column("am_ch_name")]
    public string AmChName { get; set; } = "";

    [Column("am_icon_url")]
    public string AmIconUrl { get; set; } = "";

    [Column("am_description")]
    public string AmDescription { get; set; } = "";

    [Column("stage_no_list")]
    public string StageNoList { get; set; } = "";

    [Column("am_stage_visible")]
    public int AmStageVisible { get; set; }

    [Column("is_single_frame")]
    public int IsSingleFrame { get; set; }

    [Column("is_play")]
    public int IsPlay { get; set; }

    /// <summary>1 repeats the stage.</summary>
    [Column("is_loop")]
    public int IsLoop { get; set; }

    [Column("is_mirror")]
    public int IsMirror { get; set; }

    [Column("tpose_list")]
    public string TposeList { get; set; } = "";

    [Column("track_list")]
    public string TrackList { get; set; } = "";

    /// <summary>
    /// Filled by Init from StageNoList, in the stage table's order and not in the order of that
    /// list.
    /// </summary>
    [NotMapped]
    public List<KevrAnimStageDefinition> StageDefinitions { get; set; } = [];

    /// <summary>
    /// Split afresh at each call. An empty column gives a list with one empty name, not an empty
    /// list or null as in KeltoAnimInfoDefinition.
    /// </summary>
    public List<string> TposeNameList => [.. TposeList.Split(',')];

    public List<string> TrackNameList => [.. TrackList.Split(',')];
}

public sealed class KevrAnimInfoDefined : ListDefined<KevrAnimInfoDefinition>
{
    protected override string ParsedName => "kevr_anim_info";

    /// <summary>
    /// Names the whole chain behind a motion: stages lead to joints and ranges, joints to menu
    /// data, and menu data to menu info.
    /// </summary>
    internal override IReadOnlyCollection<string> ReadTables =>
        ["kevr_anim_info", "kevr_anim_stage", "kevr_anim_joint", "kevr_anim_dynamic_range", "kevr_anim_menu_data", "kevr_anim_menu_info"];

    public static KevrAnimInfoDefined GetInstance() => Loaded<KevrAnimInfoDefined>();

    public override void Init(string tableName)
    {
        KevrAnimStageDefined stages = KevrAnimStageDefined.GetInstance();
        base.Init(tableName);
        // Linking needs this table's own rows, so it has to follow base.Init.
        list.ForEach(motion => motion.StageDefinitions = stages.GetStageDefByStageNos(motion.StageNoList.Split(',')));
    }

    /// <summary>
    /// The first row with the number wins; null when there is none.
    /// </summary>
    public KevrAnimInfoDefinition? GetAnimInfoByAmNo(string amNo) => list.Find(row => row.AmNo == amNo);
}
