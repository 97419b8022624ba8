using System.Xml.Serialization;

namespace Kelto.Module.Courseware;

/// <summary>Something on a page: where it stands, which file it shows, and when it came and went.</summary>
public class ElementBaseClass
{
    [XmlAttribute]
    public int id { get; set; }

    /// <summary>The shape that steps address.</summary>
    [XmlAttribute]
    public int shapeId { get; set; }

    /// <summary>Seconds since the page came.</summary>
    [XmlAttribute]
    public float appearTime { get; set; }

    [XmlAttribute]
    public float endTime { get; set; }

    [XmlAttribute("Filename")]
    public string fileName { get; set; } = "";

    /// <summary>From the page's upper left corner.</summary>
    [XmlAttribute]
    public float x { get; set; }

    [XmlAttribute]
    public float y { get; set; }

    [XmlAttribute]
    public float w { get; set; }

    [XmlAttribute]
    public float h { get; set; }

    /// <summary>The steps that it has taken.</summary>
    [XmlArray("Animtions"), XmlArrayItem("Animation")]
    public List<PPTAnimation> aniList { get; set; } = [];

    [XmlIgnore]
    public bool isEnd { get; set; }
}

public sealed class BackGroundElement : ElementBaseClass;

public sealed class ImageElement : ElementBaseClass;

public sealed class AudioElement : ElementBaseClass;

public sealed class ModelElement : ElementBaseClass;

public sealed class PaintPenElement : ElementBaseClass;

public sealed class VideoElement : ElementBaseClass
{
    /// <summary>Whether the film is heard.</summary>
    [XmlAttribute]
    public bool isPlayAudio { get; set; }

    [XmlAttribute]
    public bool isLoop { get; set; }
}

public sealed class VqaElement : ElementBaseClass
{
    [XmlAttribute]
    public int type { get; set; } = 1;

    [XmlAttribute]
    public string style { get; set; } = "default";

    /// <summary>Read from the element's file when the question is asked.</summary>
    [XmlIgnore]
    public Vqa? vqa { get; set; }
}
