using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A value, such as an angle, that runs along with a span of frames.</summary>
public abstract class MotionRange
{
    private FrameValue start;
    private FrameValue end;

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

    public float StartFrame => start.Frame;

    public float StartVaule => start.Value;

    public float EndFrame => end.Frame;

    public float EndVaule => end.Value;
}
