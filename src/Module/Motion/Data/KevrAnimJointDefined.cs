/*
 * Holds the joints that move in stages, each with the data of its menu buttons. Init reads the
 * joints and then resolves MenuDataIdList through KevrAnimMenuDataDefined; KevrAnimStageDefined in
 * turn picks joints by number for its stages.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A joint that moves in a stage, and its menu buttons.</summary>
public sealed class KevrAnimJointDefinition
{
    [Column("joint_id")]
    public int JointId { get; set; }

    [Column("joint_no")]
    public string JointNo { get; set; } = "";

    [Column("joint_ch_name")]
    public string JointChName { get; set; } = "";

    [Column("joint_condition")]
    public string JointCondition { get; set; } = "";

    [Column("camera_params")]
    public string CameraParams { get; set; } = "";

    /// <summary>
    /// Despite its name it is matched against MenuDataNo, not MenuDataId, in entries parted by
    /// commas without trimming.
    /// </summary>
    [Column("menu_data_id_list")]
    public string MenuDataIdList { get; set; } = "";

    [NotMapped]
    public List<KevrAnimMenuDataDefinition> MenuDataDefinitions { get; set; } = [];
}

public sealed class KevrAnimJointDefined : ListDefined<KevrAnimJointDefinition>
{
    protected override string ParsedName => "kevr_anim_joint";

    internal override IReadOnlyCollection<string> ReadTables => ["kevr_anim_joint", "kevr_anim_menu_data", "kevr_anim_menu_info"];

    public static KevrAnimJointDefined GetInstance() => Loaded<KevrAnimJointDefined>();

    public override void Init(string tableName)
    {
        KevrAnimMenuDataDefined menus = KevrAnimMenuDataDefined.GetInstance();
        base.Init(tableName);
        // Rows are shared, not copied: two joints that name the same menu data hold the same
        // object.
        list.ForEach(joint => joint.MenuDataDefinitions = menus.GetMenuDataDefByMenuDataNos(joint.MenuDataIdList.Split(',')));
    }

    /// <summary>
    /// Keeps the list's order; a number given twice still yields its row once, and an unknown one
    /// yields nothing.
    /// </summary>
    public List<KevrAnimJointDefinition> GetJointDefByJointNos(ICollection<string> jointNos) =>
        list.FindAll(row => jointNos.Contains(row.JointNo));
}
