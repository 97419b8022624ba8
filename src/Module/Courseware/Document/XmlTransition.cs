using System.Xml.Serialization;

namespace Kelto.Module.Courseware;

/// <summary>How a page takes the place of the one before.</summary>
public sealed class XmlTransition
{
    /// <summary>Milliseconds.</summary>
    [XmlAttribute]
    public float duration { get; set; }

    /// <summary>One of <see cref="ConstTranslationAnimationType"/>.</summary>
    [XmlAttribute("type")]
    public string effect { get; set; } = "";
}
