using System.Xml.Serialization;

namespace Kelto.Module;

/// <summary>One step of a record; most values are kept as texts. The order of the properties is that in the file.</summary>
public sealed class RecordItem
{
    [XmlAttribute]
    public string? id { get; set; }

    [XmlAttribute("ActionType")]
    public ActionType type { get; set; }

    /// <summary>A snapshot or a sound in the record's folder.</summary>
    [XmlAttribute]
    public string? AssetName { get; set; }

    /// <summary>The part that was tapped.</summary>
    [XmlAttribute]
    public string? modelName { get; set; }

    [XmlAttribute]
    public string? pos { get; set; }

    [XmlAttribute]
    public string? deltaPos { get; set; }

    [XmlAttribute]
    public string? larger { get; set; }

    [XmlAttribute]
    public string? touchDelta { get; set; }

    /// <summary>Seconds since the step before.</summary>
    [XmlAttribute]
    public float deltaTime { get; set; }

    /// <summary>Seconds since the start.</summary>
    [XmlAttribute]
    public float time { get; set; }

    /// <summary>Something was switched on (1) or off (0).</summary>
    [XmlAttribute]
    public string? active { get; set; }
}
