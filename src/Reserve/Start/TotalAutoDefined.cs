/*
 * Reads name and number pairs from the TotalAutoConfig XML and looks them up by name. GetInstance
 * fills the list when the table is not yet marked as parsed, so callers should come through it
 * before using GetSettings.
 */
using System.Xml;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A named number of the configuration.</summary>
public sealed record SelfParam(string name, float param1);

/// <summary>The numbers that the configuration names.</summary>
public sealed class TotalAutoDefined
{
    private const string Table = "TotalAutoConfig";

    public List<SelfParam> list { get; } = [];

    public static TotalAutoDefined GetInstance()
    {
        TotalAutoDefined defined = World.Current.Single<TotalAutoDefined>();
        if (!DefinedManager.IsParsed(Table, ".xml"))
        {
            defined.Read(DefinedManager.GetText(Table, ".xml"));
        }

        return defined;
    }

    /// <summary>Of two with one name the first counts.</summary>
    public SelfParam? GetSettings(string s) => list.Find(known => known.name == s);

    internal void Read(string xml)
    {
        // Cleared first so that a repeated read replaces the rows; an empty text therefore leaves
        // no rows.
        list.Clear();
        if (xml.Length == 0)
        {
            return;
        }

        using XmlReader reader = XmlUtil.CreateXmlReader(xml);
        while (reader.ReadToFollowing("id"))
        {
            if (reader.HasAttributes)
            {
                // A row without a name is kept under the empty name; an id element without
                // attributes is skipped.
                list.Add(new SelfParam(reader.GetAttribute("name") ?? "", reader.GetAttribute("param1").ToFloat()));
            }
        }
    }
}
