using System.Xml.Serialization;

namespace Kelto.Module.Courseware;

public enum PPTAction
{
    changeSlide,

    /// <summary>The element comes.</summary>
    entr,

    /// <summary>The element goes.</summary>
    exit,

    /// <summary>The element shakes.</summary>
    emph,

    /// <summary>A command to a sound or film.</summary>
    mediacall,
}

/// <summary>What sets a step off.</summary>
public enum PPTActionType
{
    Clicked,

    /// <summary>Its time after the step before.</summary>
    noClick,

    /// <summary>Whichever comes first.</summary>
    Mixed,
}

public enum PPTCall
{
    play,
    togglePause,
    stop,
}

public enum AnimationType
{
    NONE,
    APPEAR,
    FLY,
    FADE,
    FADEDZOOM,
    WIPE,
}

public enum DirectionType
{
    NONE,
    TOP,
    BOTTOM,
    RIGHT,
    LEFT,
}

/// <summary>One step of a page. They run in the order of their ids.</summary>
public sealed class PPTAnimation
{
    /// <summary>A step for every picture of the page.</summary>
    public const int AllPictures = -1;

    [XmlAttribute]
    public int id { get; set; }

    [XmlAttribute]
    public int shapeId { get; set; }

    [XmlAttribute]
    public PPTAction action { get; set; }

    [XmlAttribute]
    public PPTActionType type { get; set; }

    /// <summary>Seconds after the step before.</summary>
    [XmlAttribute]
    public float waittime { get; set; }

    /// <summary>The second of a film from which it plays.</summary>
    [XmlAttribute]
    public float playfrom { get; set; }

    [XmlAttribute]
    public PPTCall call { get; set; }

    /// <summary>The second of the page at which the step ran.</summary>
    [XmlAttribute]
    public float slideTime { get; set; }

    [XmlAttribute]
    public AnimationType mode { get; set; }

    /// <summary>How long the effect takes; NaN for at once.</summary>
    [XmlAttribute]
    public float modetime { get; set; }

    [XmlAttribute]
    public DirectionType direction { get; set; }
}
