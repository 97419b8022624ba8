/*
 * Loads kevr_anim_dynamic_range and picks out the rows of several numbers at once. Setting a start
 * or end text also parses it, and the frame and value properties read that result.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A value that runs along with a stage.</summary>
public sealed class KevrAnimDynamicRangeDefinition
{
    /// <summary>
    /// Changed through the DyStart and DyEnd setters alone, so text and parsed pair agree once
    /// assigned.
    /// </summary>
    private FrameValue start;
    private FrameValue end;

    [Column("dy_id")]
    public int DyId { get; set; }

    [Column("dy_no")]
    public string DyNo { get; set; } = "";

    [Column("dy_start")]
    public string DyStart
    {
        get;
        set => (field, start) = (value, FrameValue.Parse(value));
    } = "";

    [Column("dy_end")]
    public string DyEnd
    {
        get;
        set => (field, end) = (value, FrameValue.Parse(value));
    } = "";

    [Column("dy_type")]
    public string DyType { get; set; } = "";

    [Column("dy_unit")]
    public string DyUnit { get; set; } = "";

    public float StartFrame => start.Frame;

    public float StartVaule => start.Value;

    public float EndFrame => end.Frame;

    public float EndVaule => end.Value;
}

public sealed class KevrAnimDynamicRangeDefined : ListDefined<KevrAnimDynamicRangeDefinition>
{
    protected override string ParsedName => "kevr_anim_dynamic_range";

    public static KevrAnimDynamicRangeDefined GetInstance() => Loaded<KevrAnimDynamicRangeDefined>();

    /// <summary>
    /// Rows come in table order, not in that of dyNos, and a number can bring several rows. An
    /// empty collection gives an empty list.
    /// </summary>
    public List<KevrAnimDynamicRangeDefinition> GetJointDefByJointNos(ICollection<string> dyNos) =>
        list.FindAll(row => dyNos.Contains(row.DyNo));
}
