/*
 * Holds the stages of motions and ties each to its joints and running values. Init reads the stage
 * rows, then resolves JointIdList and DyIdList through KevrAnimJointDefined and
 * KevrAnimDynamicRangeDefined. KevrAnimInfoDefined picks the linked stages for its motions, while
 * the times are worked out from StartEndTime whenever they are asked for.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>One stage of a motion: its window on the timeline, the joints that move and the values shown.</summary>
public sealed class KevrAnimStageDefinition
{
    [Column("stage_id")]
    public int StageId { get; set; }

    [Column("stage_no")]
    public string StageNo { get; set; } = "";

    [Column("stage_ch_name")]
    public string StageChName { get; set; } = "";

    /// <summary>Numbers of joints, parted by commas.</summary>
    [Column("joint_id_list")]
    public string JointIdList { get; set; } = "";

    [Column("audio_url")]
    public string AudioUrl { get; set; } = "";

    [Column("equip_list")]
    public string EquipList { get; set; } = "";

    /// <summary>Seconds, such as "1.5,4".</summary>
    [Column("start_end_time")]
    public string StartEndTime { get; set; } = "";

    /// <summary>
    /// Matched against DyNo of the ranges, not DyId, with commas between the entries.
    /// </summary>
    [Column("dy_id_list")]
    public string DyIdList { get; set; } = "";

    [Column("camera_params")]
    public string CameraParams { get; set; } = "";

    [Column("range")]
    public string Range { get; set; } = "";

    /// <summary>Both times are 0 unless the row has both.</summary>
    public float StartTime => StartEndTime.Split(',') is [var start, _, ..] ? start.ToFloat() : 0;

    /// <summary>
    /// Takes the second entry and ignores any after it: "1.5,4" gives 4. A lone "1.5" gives 0 here
    /// and in StartTime, since both patterns ask for two entries.
    /// </summary>
    public float EndTime => StartEndTime.Split(',') is [_, var end, ..] ? end.ToFloat() : 0;

    /// <summary>
    /// Filled by Init; the joints are the same objects that KevrAnimJointDefined holds, so a change
    /// to one shows in each stage that names it.
    /// </summary>
    [NotMapped]
    public List<KevrAnimJointDefinition> AnimJointDefinitions { get; set; } = [];

    [NotMapped]
    public List<KevrAnimDynamicRangeDefinition> AnimDynamicRangeDefinitions { get; set; } = [];
}

public sealed class KevrAnimStageDefined : ListDefined<KevrAnimStageDefinition>
{
    protected override string ParsedName => "kevr_anim_stage";

    /// <summary>
    /// Covers the tables of both branches, joints with their menus as well as ranges, since Init
    /// draws on them all.
    /// </summary>
    internal override IReadOnlyCollection<string> ReadTables =>
        ["kevr_anim_stage", "kevr_anim_joint", "kevr_anim_dynamic_range", "kevr_anim_menu_data", "kevr_anim_menu_info"];

    public static KevrAnimStageDefined GetInstance() => Loaded<KevrAnimStageDefined>();

    public override void Init(string tableName)
    {
        KevrAnimJointDefined joints = KevrAnimJointDefined.GetInstance();
        KevrAnimDynamicRangeDefined ranges = KevrAnimDynamicRangeDefined.GetInstance();
        base.Init(tableName);
        foreach (KevrAnimStageDefinition stage in list)
        {
            // An empty list splits into one empty string, which matches only a row whose own
            // number is empty; a stage without joints thus normally gets an empty list, not null.
            stage.AnimJointDefinitions = joints.GetJointDefByJointNos(stage.JointIdList.Split(','));
            stage.AnimDynamicRangeDefinitions = ranges.GetJointDefByJointNos(stage.DyIdList.Split(','));
        }
    }

    /// <summary>In the table's order, whatever the order of the numbers.</summary>
    public List<KevrAnimStageDefinition> GetStageDefByStageNos(ICollection<string> stageNos) =>
        list.FindAll(row => stageNos.Contains(row.StageNo));
}
