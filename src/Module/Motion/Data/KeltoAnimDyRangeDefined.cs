/*
 * Holds the value ranges of motions, keeping only rows that IsLive accepts. KeltoAnimInfoDefined
 * asks for them by motion number when it puts a motion together.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A value, such as an angle, that runs along with a span of frames.</summary>
public sealed class KeltoAnimDyRangeDefinition : MotionRange
{
    [Column("am_no")]
    public string AmNo { get; set; } = "";

    [Column("is_delete")]
    public string IsDelete { get; set; } = "";

    [Column("update_time")]
    public string UpdateTime { get; set; } = "";
}

public sealed class KeltoAnimDyRangeDefined : ListDefined<KeltoAnimDyRangeDefinition>
{
    protected override string ParsedName => "kelto_anim_dy_range";

    protected override bool FollowsLanguage => true;

    public static KeltoAnimDyRangeDefined GetInstance() => Loaded<KeltoAnimDyRangeDefined>();

    protected override bool IsKept(KeltoAnimDyRangeDefinition row) => IsLive(row.IsDelete);

    /// <summary>
    /// Gives a new list at each call, empty for an unknown number, but the rows in it are the
    /// loaded ones and shared.
    /// </summary>
    public List<KeltoAnimDyRangeDefinition> GetDyRangeInfosByAmNo(string amNo) => list.FindAll(row => row.AmNo == amNo);
}
