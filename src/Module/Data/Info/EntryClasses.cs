namespace Kelto.Module;

/// <summary>A class of information: the name and the icons of its menu.</summary>
public sealed class EntryClass
{
    public const string Introduction = "简介";

    public string res_fy_id { get; set; } = "";

    public string res_fy_name { get; set; } = "";

    /// <summary>
    /// Panels know two classes by these names; the others are called as they are stored. Pages show them all in the words of the language.
    /// </summary>
    public static string NameOf(string id, string stored) => id switch
    {
        "190" => Introduction,
        "193" => "内行线",
        _ => stored,
    };

    public string res_fy_icon_url { get; set; } = "";

    public string select_icon_url { get; set; } = "";
}

/// <summary>The classes under which entries made by the program are shown.</summary>
internal sealed class EntryClasses
{
    /// <summary>Those that the program's own entries may bear.</summary>
    public static readonly string[] Ids =
    [
        "173", "174", "176", "177", "185", "190", "191", "193", "194", "195", "196", "197", "198", "199", "200", "201", "202",
        "203", "204", "205", "206", "207", "208", "209", "300", "301", "302", "303", "310",
    ];

    public EntryClasses(Dictionary<string, EntryClass> known) => ById = known;

    public EntryClasses(string table) =>
        ById = ContentRows.Read<EntryClass>(
            $"select res_fy_id, res_fy_name, res_fy_icon_url, select_icon_url from {table} where res_fy_id in ({SqlStatement.Places(Ids.Length)})",
            [.. Ids]).ToDictionary(row => row.res_fy_id);

    public Dictionary<string, EntryClass> ById { get; }

    /// <summary>An entry under a class; without the class's row it has no menu and so is none.</summary>
    public IEnumerable<InfoEntry> Entry(string classId, string type, object? content, string rwId = "15", string title = "", string icon = "")
    {
        if (ById.TryGetValue(classId, out EntryClass? known))
        {
            yield return new InfoEntry
            {
                rw_id = rwId,
                title = title,
                content = content,
                icon_url = icon,
                type = type,
                res_fy_id = classId,
                res_fy_name = EntryClass.NameOf(classId, known.res_fy_name),
                res_fy_icon_url = known.res_fy_icon_url,
                select_icon_url = known.select_icon_url,
            };
        }
    }

    /// <summary>The same, unless the text is blank or the word "null".</summary>
    public IEnumerable<InfoEntry> EntryOfText(string classId, string type, string text) =>
        StringUtils.isNull(text) ? [] : Entry(classId, type, text);
}
