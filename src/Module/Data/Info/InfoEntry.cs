namespace Kelto.Module;

/// <summary>One piece of information on a part, meridian, nerve or section, and the class under which a panel shows it.</summary>
public sealed record InfoEntry
{
    public string rw_id { get; init; } = "";

    public string title { get; init; } = "";

    /// <summary>
    /// By the type of entry a text, a list of rows (landmarks, sections of the mouth) or one row (a muscle's ends).
    /// </summary>
    public object? content { get; init; } = "";

    public string icon_url { get; init; } = "";

    /// <summary>One of the words of <see cref="MenuType"/>.</summary>
    public string type { get; init; } = "";

    public string res_fy_id { get; init; } = "";

    /// <summary>The class's name; entries with the same one share a menu.</summary>
    public string res_fy_name { get; init; } = "";

    public string res_fy_icon_url { get; init; } = "";

    public string select_icon_url { get; init; } = "";

    public string Text => StringUtils.ToStr(content);
}

/// <summary>The entries of one class name. The first one decides the menu's looks and kind.</summary>
public sealed class EntryGroup(string name, IEnumerable<InfoEntry> entries) : List<InfoEntry>(entries)
{
    public string Key { get; } = name;

    /// <summary>Groups stand where their first entry stood; inside, the order stays.</summary>
    public static List<EntryGroup> GroupByName(IEnumerable<InfoEntry> entries) =>
        [.. entries.GroupBy(entry => entry.res_fy_name).Select(group => new EntryGroup(group.Key, group))];
}
