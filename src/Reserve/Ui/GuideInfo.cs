/*
 * Describes the steps of a guided tour as plain data. A GuideInfo pairs an event type with a value
 * and a guide type with a resource and its place, while its texts and messages start empty;
 * nothing here checks that the pairs fit.
 */
namespace Kelto.Module;

/// <summary>What ends a step of a guided tour.</summary>
public enum GEventType
{
    /// <summary>
    /// Has the value 0, so a step that sets no eventType gets it; new members belong at the end to
    /// keep the numbers.
    /// </summary>
    None,
    Time,
    Count,
    OperaCountEndClick,
    Click,
}

/// <summary>
/// Text has the value 0 and is what a step has when guideType is not set.
/// </summary>
public enum GuideType
{
    Text,
    IconText,
    IconTextSlide,
    ImageText,
    ImageAnim,
    Video,
}

/// <summary>A place and a size.</summary>
public sealed class vector4
{
    public float x { get; set; }

    public float y { get; set; }

    public float w { get; set; }

    public float h { get; set; }

    /// <summary>
    /// Writes place before size: x 1, y 2, w 30, h 40 gives "1,2,30,40".
    /// </summary>
    public override string ToString() => $"{x},{y},{w},{h}";
}

/// <summary>One step of a guided tour.</summary>
public sealed class GuideInfo
{
    public int id { get; set; }

    public int nextID { get; set; }

    public string title { get; set; } = "";

    public string guideText { get; set; } = "";

    public string AppId { get; set; } = "";

    public GEventType eventType { get; set; }

    public double EventValue { get; set; }

    public string EventValueInfo { get; set; } = "";

    public GuideType guideType { get; set; }

    public string ResUrl { get; set; } = "";

    /// <summary>
    /// Starts as an object of zeros, so its parts can be read without a null check.
    /// </summary>
    public vector4 ResPos { get; set; } = new();

    public string StartEvent { get; set; } = "";

    public string ClickEvent { get; set; } = "";

    public string EndEvent { get; set; } = "";

    public string BPointDoneMsg { get; set; } = "";

    public string BPointSkipMsg { get; set; } = "";
}
