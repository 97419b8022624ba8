using System.Text;
using System.Xml;
using System.Xml.Serialization;

namespace Kelto.Module;

/// <summary>A record as its file holds it.</summary>
[XmlRoot("RecordDoc")]
public sealed class RecordDoc
{
    private static readonly XmlSerializer serializer = new(typeof(RecordDoc));

    /// <summary>When it was saved, as in the file's name.</summary>
    [XmlAttribute]
    public string CreateTime { get; set; } = "";

    /// <summary>Seconds until the last step.</summary>
    [XmlAttribute]
    public float TotalTime { get; set; }

    [XmlArray("RCS")]
    [XmlArrayItem("RecordItem")]
    public List<RecordItem> RecordCommandList { get; set; } = [];

    /// <summary>A file of this name is an error: no record replaces another.</summary>
    public void Write(string path)
    {
        using var file = new FileStream(path, FileMode.CreateNew);
        using var writer = XmlWriter.Create(file, new XmlWriterSettings { Encoding = new UTF8Encoding(true), Indent = true });
        serializer.Serialize(writer, this, new XmlSerializerNamespaces([XmlQualifiedName.Empty]));
    }

    /// <summary>None when the file is missing or is no record.</summary>
    public static RecordDoc? Read(string path)
    {
        if (!File.Exists(path))
        {
            return null;
        }

        using FileStream file = File.OpenRead(path);
        using var reader = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
        return serializer.CanDeserialize(reader) ? serializer.Deserialize(reader) as RecordDoc : null;
    }
}
