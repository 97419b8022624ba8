using System.Xml;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Source texts and what is shown in their place, as a configuration text lists them.</summary>
internal sealed class TextTable
{
    private readonly Dictionary<string, string> map = [];

    public bool IsEmpty => map.Count == 0;

    public void Clear() => map.Clear();

    /// <summary>Reads elements <c>n</c> with the source text as <c>k</c> and the new one as <c>v</c>; the first of a key counts.</summary>
    public void Read(string xml, string name)
    {
        map.Clear();
        foreach (XmlElement element in XmlTexts.Elements(xml, "//n", name))
        {
            map.TryAdd(element.GetAttribute("k"), element.GetAttribute("v"));
        }
    }

    /// <summary>Empty when the table has nothing for the key. Both sides write a line break as "\n".</summary>
    public string Find(string key) =>
        (map.GetValueOrDefault(key) ?? map.GetValueOrDefault(key.Replace("\n", "\\n")) ?? "").Replace("\\n", "\n");
}

/// <summary>Elements of configuration texts; a text that is no XML has none and is reported.</summary>
internal static class XmlTexts
{
    public static List<XmlElement> Elements(string xml, string path, string name)
    {
        if (string.IsNullOrWhiteSpace(xml))
        {
            return [];
        }

        try
        {
            return [.. XmlUtil.CreateXmlDocument(xml).SelectNodes(path)!.OfType<XmlElement>().Where(element => element.HasAttributes)];
        }
        catch (XmlException failure)
        {
            Log.Error($"The configuration text '{name}' can't be read: {failure.Message}");
            return [];
        }
    }
}
