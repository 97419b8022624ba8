/*
 * Gathers the entries that belong to a model part, an acupoint or a scene model and returns them
 * in groups. Most questions go straight to the one PartEntries kept here; the overload with three
 * arguments picks the source by its type and groups the result itself. The constants and the two
 * inner data objects serve the methods of the whole class.
 */
namespace Kelto.Module;

/// <summary>Information on model parts and acupoints.</summary>
public sealed partial class ResRelationDaoImpl : ResRelationDao
{
    private const string Classes = "res_classify";
    private const string NoIntroduction = "暂无相关介绍";

    private readonly PartEntries parts = new(Classes);

    public ResBzjgDao ResBzjgDao { get; } = new ResBzjgDaoImpl();

    public ResRgbDao RgbDao { get; } = new ResRgbDaoImpl();

    /// <summary>
    /// The part is also the source of its own information; QueryRelationByRelSmName lets the two
    /// differ.
    /// </summary>
    public List<EntryGroup> QueryRelationBySmName(string smName) => parts.OfPart(smName, smName);

    public List<EntryGroup> QueryRelationByRelSmName(string smName, string infoSmName) => parts.OfPart(smName, infoSmName);

    public List<EntryGroup> QueryRelationBySmName(string smName, string type) => parts.OfType(smName, type);

    /// <summary>
    /// The last argument matters only for "acu": "true" in any casing means no point, and any other
    /// text, even an empty one, means a point. An unknown type falls to the web entries without
    /// introduction.
    /// </summary>
    public List<EntryGroup> QueryRelationBySmName(string smName, string type, string notPonit)
    {
        var classes = new EntryClasses(Classes);
        return EntryGroup.GroupByName(type switch
        {
            "acu" => OfAcupoint(classes, smName, isPoint: !notPonit.Equals("true", StringComparison.OrdinalIgnoreCase)),
            "model" => OfSceneModel(classes, smName),
            "gdfc" => WebEntries.Read(WebEntries.IdsOf(smName)),
            _ => WebWithoutIntroduction(smName),
        });
    }

    public List<EntryGroup> QueryInfoMenu(string toString, string info) =>
        EntryGroup.GroupByName(new EntryClasses(Classes).Entry("190", MenuType.text, info));

    public List<Dictionary<string, object?>> queryKqpmContent(string smName) => MouthSections(smName);

    /// <summary>
    /// Adds to the caller's list and returns that same list, so the caller's earlier entries stay
    /// in front.
    /// </summary>
    public List<InfoEntry> QueryKevrContent(
        string smName, string menuType, List<InfoEntry> resultList, Dictionary<string, EntryClass> iconList)
    {
        resultList.AddRange(SportsVideos.Of(smName, menuType, new EntryClasses(iconList)));
        return resultList;
    }

    /// <summary>The menu names and icons of the program's own entries, by class id.</summary>
    public Dictionary<string, EntryClass> JlReturnIcons() => new EntryClasses(Classes).ById;

    internal static List<Dictionary<string, object?>> MouthSections(string smName) =>
        ContentRows.Maps("select sm_name, model_name, model_type, camera_params from res_oral_poumian where sm_name = ?", smName);

    /// <summary>
    /// The condition also drops rows whose res_fy_name is null, since in SQL a comparison with null
    /// is not true.
    /// </summary>
    private static List<InfoEntry> WebWithoutIntroduction(string smName) =>
        WebEntries.Read(WebEntries.IdsOf(smName), "and class.res_fy_name != '简介'");

    /// <summary>
    /// The order here is the order handed to GroupByName: description, web entries, ends. For the
    /// three N types the content is replaced in a copy of the entry, asked for by the type without
    /// its first character, so that a type "NBZ" would ask for "BZ".
    /// </summary>
    private IEnumerable<InfoEntry> OfSceneModel(EntryClasses classes, string smName) =>
    [
        .. PartEntries.Description(classes, smName),
        .. WebWithoutIntroduction(smName).Select(entry => entry.type is MenuType.NBZ or MenuType.NJG or MenuType.NXT
            ? entry with { content = ResBzjgDao.QueryBzjgBySmNameAndType(smName, entry.type[1..]) }
            : entry),
        .. parts.Ends(classes, smName, rwId: ""),
    ];
}
