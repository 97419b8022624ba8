/*
 * Parses XML text with one shared set of settings, which skips comments, processing instructions
 * and insignificant whitespace and makes a DTD raise XmlException. GetSettings hands out that very
 * instance, so changing it would alter later reads too.
 */
using System.Xml;

namespace Kelto.Module;

public static class XmlUtil
{
    private static readonly XmlReaderSettings settings = new()
    {
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
        IgnoreWhitespace = true,
        DtdProcessing = DtdProcessing.Prohibit,
    };

    public static XmlReaderSettings GetSettings() => settings;

    public static XmlReader CreateXmlReader(string text) => XmlReader.Create(new StringReader(text), settings);

    public static XmlDocument CreateXmlDocument(string text)
    {
        var document = new XmlDocument();
        using XmlReader reader = CreateXmlReader(text);
        document.Load(reader);
        return document;
    }
}
