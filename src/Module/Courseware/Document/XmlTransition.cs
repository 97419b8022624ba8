using System.Xml.Serialization;

namespace Kelto.Module.Courseware;

/// <summary>How a page takes the place of the one before.</summary>
public sealed class XmlTransition
{
    public const string None = "None";

    /// <summary>Milliseconds.</summary>
    [XmlAttribute]
    public float duration { get; set; }

    /// <summary>"None", "Fade", "Wipe" or "Dissolve".</summary>
    [XmlAttribute("type")]
    public string effect { get; set; } = "";
}
