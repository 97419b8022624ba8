/*
 * Holds the values that run along with stages and picks them by number; KevrAnimStageDefined hangs
 * them onto its stages. Each row takes its start and end frames from MotionRange.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A value that runs along with a stage.</summary>
public sealed class KevrAnimDynamicRangeDefinition : MotionRange
{
    [Column("dy_id")]
    public int DyId { get; set; }

    [Column("dy_no")]
    public string DyNo { get; set; } = "";
}

public sealed class KevrAnimDynamicRangeDefined : ListDefined<KevrAnimDynamicRangeDefinition>
{
    protected override string ParsedName => "kevr_anim_dynamic_range";

    public static KevrAnimDynamicRangeDefined GetInstance() => Loaded<KevrAnimDynamicRangeDefined>();

    /// <summary>
    /// The result keeps the list's order, and numbers that match no row are passed over.
    /// </summary>
    public List<KevrAnimDynamicRangeDefinition> GetJointDefByJointNos(ICollection<string> dyNos) =>
        list.FindAll(row => dyNos.Contains(row.DyNo));
}
