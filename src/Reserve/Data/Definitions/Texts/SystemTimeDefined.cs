using System.Xml;
using Kelto.Engine;

namespace Kelto.Module;

public enum SystemTimeType
{
    Normal = 0,
    EveryDay = 1,
    Week = 2,
}

/// <summary>
/// One span of a time window. Its ends are year, month, day, hour, minute, second; for weeks the day from 1 (Monday)
/// and the time.
/// </summary>
public sealed class SystemTimeSpanDefinition
{
    public int id { get; set; }

    public SystemTimeType type { get; set; }

    public int[]? start { get; set; }

    public int[]? end { get; set; }
}

/// <summary>A time window; it is open while one of its spans is.</summary>
public sealed class SystemTimeDefinition
{
    public int id { get; set; }

    public string des { get; set; } = "";

    public List<SystemTimeSpanDefinition> spans { get; set; } = [];
}

public sealed class SystemTimeDefined
{
    public const string systemTime = "systemTime";

    private readonly Dictionary<int, SystemTimeDefinition> _list = [];

    public static SystemTimeDefined GetInstance()
    {
        SystemTimeDefined defined = World.Current.Single<SystemTimeDefined>();
        if (!DefinedManager.IsParsed(systemTime, ".xml"))
        {
            defined.Initialize(DefinedManager.GetText(systemTime, ".xml"));
        }

        return defined;
    }

    /// <summary>Of two windows with one id the first counts.</summary>
    public void Initialize(string xml)
    {
        _list.Clear();
        foreach (XmlElement element in XmlTexts.Elements(xml, "/root/time", systemTime))
        {
            var window = new SystemTimeDefinition
            {
                id = element.GetAttribute("id").ToInt32(),
                des = LangDefined.GetText(element.GetAttribute("des")),
                spans = [.. element.SelectNodes("span")!.OfType<XmlElement>().Select(Span)],
            };
            _list.TryAdd(window.id, window);
        }
    }

    public SystemTimeDefinition? GetSystemTimeDefinition(int id) => _list.GetValueOrDefault(id);

    private static SystemTimeSpanDefinition Span(XmlElement element) => new()
    {
        id = element.GetAttribute("id").ToInt32(),
        type = (SystemTimeType)element.GetAttribute("type").ToInt32(),
        start = element.GetAttribute("start").ToIntArray(','),
        end = element.GetAttribute("end").ToIntArray(','),
    };
}
