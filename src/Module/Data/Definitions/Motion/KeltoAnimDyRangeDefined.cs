/*
 * Loads the live rows of kelto_anim_dy_range and finds them by AmNo. Each row parses its start and
 * end texts once, when they are set, so the frame and value properties just read the parsed pair.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A value, such as an angle, that runs along with a span of frames.</summary>
public sealed class KeltoAnimDyRangeDefinition
{
    /// <summary>
    /// Kept in step with DyStart and DyEnd by their setters. The "" initializers fill the backing
    /// fields without running the setters, so these stay at their defaults until a text is
    /// assigned.
    /// </summary>
    private FrameValue start;
    private FrameValue end;

    [Column("am_no")]
    public string AmNo { get; set; } = "";

    /// <summary>Frame and value at the start, such as "12#30".</summary>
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

    [Column("is_delete")]
    public string IsDelete { get; set; } = "";

    [Column("update_time")]
    public string UpdateTime { get; set; } = "";

    public float StartFrame => start.Frame;

    public float StartVaule => start.Value;

    public float EndFrame => end.Frame;

    public float EndVaule => end.Value;
}

public sealed class KeltoAnimDyRangeDefined : ListDefined<KeltoAnimDyRangeDefinition>
{
    protected override string ParsedName => "kelto_anim_dy_range";

    protected override bool FollowsLanguage => true;

    public static KeltoAnimDyRangeDefined GetInstance() => Loaded<KeltoAnimDyRangeDefined>();

    /// <summary>
    /// Filters while loading, so rows that IsLive rejects never enter the list.
    /// </summary>
    protected override bool IsKept(KeltoAnimDyRangeDefinition row) => IsLive(row.IsDelete);

    public List<KeltoAnimDyRangeDefinition> GetDyRangeInfosByAmNo(string amNo) => list.FindAll(row => row.AmNo == amNo);
}
