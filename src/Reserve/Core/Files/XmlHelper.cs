/*
 * Turns records into XML text and back through XmlSerializer. Writing goes through a memory
 * stream, so that the chosen encoding governs both the bytes and the declaration, and the same
 * encoding then decodes them.
 */
using System.Text;
using System.Xml;
using System.Xml.Serialization;

namespace Kelto.Module;

/// <summary>Records as XML texts.</summary>
public static class XmlHelper
{
    /// <summary>None when the text doesn't read as the record.</summary>
    public static T? DeserializeXmlElement<T>(string xml)
        where T : class
    {
        try
        {
            using XmlReader reader = XmlUtil.CreateXmlReader(xml);
            return new XmlSerializer(typeof(T)).Deserialize(reader) as T;
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    public static string SerializerXmlElement<T>(
        T value, Encoding? encoding = null, bool showDeclaration = false, bool removeDefaultNameSpace = true)
    {
        var settings = new XmlWriterSettings
        {
            Encoding = encoding ?? new UTF8Encoding(false),
            Indent = true,
            OmitXmlDeclaration = !showDeclaration,
        };
        using var bytes = new MemoryStream();
        // The writer must be closed before the bytes are taken, since it buffers its output.
        using (XmlWriter writer = XmlWriter.Create(bytes, settings))
        {
            XmlSerializerNamespaces? names = removeDefaultNameSpace ? new XmlSerializerNamespaces([XmlQualifiedName.Empty]) : null;
            new XmlSerializer(typeof(T)).Serialize(writer, value, names);
        }

        string text = settings.Encoding.GetString(bytes.ToArray());
        // Cutting from the first '<' to the last '>' drops a byte order mark, which an encoding
        // such as Encoding.UTF8 puts in front.
        return text[text.IndexOf('<')..(text.LastIndexOf('>') + 1)];
    }
}
