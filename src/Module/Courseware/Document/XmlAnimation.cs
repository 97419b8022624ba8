using System.Xml.Serialization;

namespace Kelto.Module.Courseware;

public enum EnumAnimationTrigger
{
    NONE,
    ON_PAGE_CLICK,
    AFTER_PREVIOUS,
    WITH_PREVIOUS,
}

public enum EnumAfterAnimationType
{
    DoNotDim,
    Color,
    HideAfterAnimation,
    HideOnNextMouseClick,
}

/// <summary>The edge of the page from which an element comes.</summary>
public enum EnumAnimationDirection
{
    ToRight,
    ToLeft,
    ToTop,
    ToBottom,
}

/// <summary>The animation of one element. Pages of newer coursewares have these instead of steps.</summary>
public sealed class XmlAnimation
{
    /// <summary>Animations play in this order.</summary>
    [XmlAttribute]
    public int id { get; set; }

    [XmlAttribute]
    public int shapeId { get; set; }

    /// <summary>One of <see cref="ConstElementAnimationType"/>.</summary>
    [XmlAttribute("effectType")]
    public string effect { get; set; } = "";

    /// <summary>The trigger as an attribute; an element of its own comes before it.</summary>
    [XmlAttribute("type")]
    public string TriggerTransit
    {
        get => trigger.ToString();
        set => trigger = Read<EnumAnimationTrigger>(value);
    }

    [XmlAttribute("afterAnimationType")]
    public string AfterAnimationTypeTransit
    {
        get => afterAnimationType.ToString();
        set => afterAnimationType = Read<EnumAfterAnimationType>(value);
    }

    [XmlElement]
    public EnumAnimationTrigger trigger { get; set; }

    [XmlElement]
    public EnumAfterAnimationType afterAnimationType { get; set; }

    /// <summary>Seconds.</summary>
    [XmlAttribute]
    public float duration { get; set; }

    [XmlAttribute("waittime")]
    public float delay { get; set; }

    [XmlElement]
    public EnumAnimationDirection direction { get; set; }

    [XmlIgnore]
    public bool Invalid => trigger == EnumAnimationTrigger.NONE;

    /// <summary>A text that names no value stands for the first one.</summary>
    private static T Read<T>(string text)
        where T : struct, Enum => Enum.TryParse(text, out T value) && Enum.IsDefined(value) ? value : default;
}
