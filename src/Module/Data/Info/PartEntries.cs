/*
 * Collects a part's entries from its description, the landmark and colour tables, the web content
 * tables, the mouth sections and the sports videos, then groups them by class name. OfPart builds
 * the full set in a fixed order, and OfType only the entries of one type. Both make one
 * EntryClasses for the chosen class table and hand it to the helpers, which wrap their rows as
 * entries of a given class id. A source without rows adds nothing.
 */
namespace Kelto.Module;

/// <summary>Gathers all information on a part, in the order of its menus.</summary>
/// <param name="classTable">The table that names the classes: study mode has one of its own.</param>
internal sealed class PartEntries(string classTable)
{
    private const string Introduction = "简介";

    private readonly ResBzjgDao landmarks = new ResBzjgDaoImpl();
    private readonly ResRgbDao colours = new ResRgbDaoImpl();

    /// <summary>Entries of one part under the description of another.</summary>
    public List<EntryGroup> OfPart(string smName, string infoSmName)
    {
        var classes = new EntryClasses(classTable);
        List<InfoEntry> description = Description(classes, infoSmName);
        // The description must be read first, since its presence decides whether web entries of
        // the introduction class are left out.
        List<InfoEntry> web = Web(smName, isDescribed: description.Count > 0);
        // The order written here is the order of the menus, because a group stands where its first
        // entry stood. Colour entries come before the web entries of class 177, so where both
        // share a class name the menu is of type SSP.
        return EntryGroup.GroupByName(
        [
            .. description,
            .. Landmarks(classes, smName, "JG", MenuType.NJG, "173"),
            .. Landmarks(classes, smName, "BZ", MenuType.NBZ, "174"),
            .. Landmarks(classes, smName, "XT", MenuType.NXT, "185"),
            .. SportsVideos.Of(smName, MenuType.GN, classes),
            .. web.Where(entry => entry.res_fy_id == "176"),
            .. Ends(classes, smName),
            .. web.Where(entry => entry.res_fy_id == "177"),
            .. web.Where(entry => entry.res_fy_id == "178"),
            .. web.Where(entry => entry.res_fy_id == "179"),
            .. web.Where(entry => entry.res_fy_id is not ("176" or "177" or "178" or "179") && entry.type is not ("NBZ" or "NJG" or "NXT")),
            .. MouthSections(classes, smName),
            .. SportsVideos.Of(smName, MenuType.LS, classes),
            .. SportsVideos.Of(smName, MenuType.DL, classes),
        ]);
    }

    /// <summary>Only the entries of one type; landmarks come from their own table too.</summary>
    public List<EntryGroup> OfType(string smName, string type)
    {
        var classes = new EntryClasses(classTable);
        // The type is bound after the ids, matching the place of its question mark behind the id
        // list in the query.
        List<InfoEntry> entries = WebEntries.Read(WebEntries.IdsOf(smName), "and web.type = ?", classTable, values: type);
        // Only the short words have a landmark class here: "BZ" gives "174", while "NBZ" gives
        // null and leaves the web entries alone.
        string? classId = type switch { MenuType.BZ => "174", MenuType.JG => "173", MenuType.XT => "185", _ => null };
        if (classId is not null)
        {
            // The type serves as the table's kind and as the entry's type; OfPart instead asks for
            // kind "BZ" and labels the entry "NBZ".
            entries.AddRange(Landmarks(classes, smName, type, type, classId));
        }

        return EntryGroup.GroupByName(entries);
    }

    public static List<InfoEntry> Description(EntryClasses classes, string smName) =>
    [
        .. ContentRows.Read(row => row.Text(0), "select sm_description from kevr_submodel where sm_name = ?", smName)
            .SelectMany(text => classes.Entry("190", MenuType.text, text)),
    ];

    /// <summary>
    /// Uses only the first colour row of the name, and gives no entry when there is none.
    /// </summary>
    public IEnumerable<InfoEntry> Ends(EntryClasses classes, string smName, string rwId = "-1") =>
        colours.QueryRgbByModName(smName) is [var first, ..] ? classes.Entry("177", MenuType.SSP, first, rwId) : [];

    private static IEnumerable<InfoEntry> MouthSections(EntryClasses classes, string smName) =>
        ResRelationDaoImpl.MouthSections(smName) is { Count: > 0 } rows ? classes.Entry("199", MenuType.KQPM, rows, "-1") : [];

    /// <summary>
    /// All rows travel together as the content of the entry, so a part has one landmark menu for
    /// each kind and not one for each row.
    /// </summary>
    private IEnumerable<InfoEntry> Landmarks(EntryClasses classes, string smName, string kind, string type, string classId) =>
        landmarks.QueryBzjgBySmNameAndType(smName, kind) is { Count: > 0 } rows ? classes.Entry(classId, type, rows, "10449") : [];

    /// <summary>A part with a description of its own needs no second introduction.</summary>
    private List<InfoEntry> Web(string smName, bool isDescribed) =>
        isDescribed
            ? WebEntries.Read(
                WebEntries.IdsOf(smName), "and web.type != 'html' and class.res_fy_name != ?", classTable, values: Introduction)
            : WebEntries.Read(WebEntries.IdsOf(smName), "and web.type != 'html'", classTable, "class.sort, web.rowid");
}
