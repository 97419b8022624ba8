using System.Xml.Serialization;

namespace Kelto.Module.Courseware;

/// <summary>A whole courseware as its file "courseware.xml" holds it. Places and sizes are in the document's own units.</summary>
public sealed class SlideDoc
{
    public const string FileName = "courseware.xml";

    [XmlAttribute]
    public string name { get; set; } = "";

    [XmlAttribute]
    public float width { get; set; }

    [XmlAttribute]
    public float height { get; set; }

    [XmlAttribute]
    public string createTime { get; set; } = "";

    [XmlElement("Slide")]
    public List<Slide> slides { get; set; } = [];

    [XmlAttribute]
    public string mode { get; set; } = "";

    /// <summary>The edition that it was made for.</summary>
    [XmlAttribute]
    public string business { get; set; } = "";
}

/// <summary>One page.</summary>
public sealed class Slide
{
    [XmlAttribute("SlideName")]
    public string slideName { get; set; } = "";

    /// <summary>Also the name of the folder with the page's files.</summary>
    [XmlAttribute]
    public int pageNum { get; set; }

    /// <summary>Seconds.</summary>
    [XmlAttribute]
    public float totalTime { get; set; }

    [XmlArray("BackGrounds"), XmlArrayItem("BackGround")]
    public BackGroundElement[] bgs { get; set; } = [];

    [XmlArray("Videos"), XmlArrayItem("Video")]
    public VideoElement[] videos { get; set; } = [];

    [XmlArray("Audios"), XmlArrayItem("Audio")]
    public AudioElement[] audios { get; set; } = [];

    [XmlArray("Qas"), XmlArrayItem("Qa")]
    public VqaElement[] vqas { get; set; } = [];

    [XmlArray("Images"), XmlArrayItem("Image")]
    public ImageElement[] ies { get; set; } = [];

    /// <summary>Kept and not played.</summary>
    [XmlElement("Model")]
    public ModelElement? me { get; set; }

    /// <summary>Kept and not played.</summary>
    [XmlArray("PaintPens"), XmlArrayItem("PaintPen")]
    public PaintPenElement[] ppes { get; set; } = [];

    /// <summary>Played on pages without steps.</summary>
    [XmlArray("Animtions"), XmlArrayItem("Animation")]
    public XmlAnimation[] animations { get; set; } = [];

    [XmlArray("ShowTransition"), XmlArrayItem("ShowTransition")]
    public XmlTransition[] transitions { get; set; } = [];

    /// <summary>The steps of the page.</summary>
    [XmlArray("Anis"), XmlArrayItem("Ani")]
    public PPTAnimation[] anis { get; set; } = [];
}
