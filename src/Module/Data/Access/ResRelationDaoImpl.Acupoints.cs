/*
 * Collects the entries that menus show for a meridian or an acupoint. Both builders put together a
 * list from several sources: columns of a table row, web entries, and for acupoints also sections
 * and ear relations. A source with nothing to show adds no entry, and the order in the list is the
 * order in which entries are handed on. QueryRelationByJLNo makes its own EntryClasses and groups
 * the result, while OfAcupoint returns a flat sequence and uses the EntryClasses of its caller.
 */
namespace Kelto.Module;

/// <summary>Information on acupoints, by the names of their needles, and on meridians.</summary>
public sealed partial class ResRelationDaoImpl
{
    /// <summary>Columns of a meridian and the classes under which they are shown.</summary>
    private static readonly (string Column, string Class)[] meridianTexts =
    [
        ("huangdineijing", "194"), ("binghou", "195"), ("zhuzhi", "196"), ("gejue", "197"), ("fenbu", "198"),
        ("yundonggongneng", "200"), ("zishigongneng", "201"), ("linchuangwenti", "202"),
    ];

    /// <summary>
    /// An unknown number gives an empty dictionary in place of a row, so the column look-ups find
    /// nothing but the web entries are still read.
    /// </summary>
    public List<EntryGroup> QueryRelationByJLNo(string nounNo)
    {
        var classes = new EntryClasses(Classes);
        Dictionary<string, object?> row = ContentRows.Maps("select * from acu_jl_buwei where jl_no = ? limit 1", nounNo).FirstOrDefault() ?? [];
        string Text(string column) => StringUtils.ToStr(row.GetValueOrDefault(column));
        // The column neibuxunxun only decides whether its entry appears; its content is not passed
        // on. The columns of meridianTexts carry their text, in the order of that array.
        return EntryGroup.GroupByName(
        [
            .. string.IsNullOrWhiteSpace(Text("noun_desc")) ? [] : classes.Entry("190", MenuType.text, Text("noun_desc")),
            .. string.IsNullOrWhiteSpace(Text("neibuxunxun")) ? [] : classes.Entry("193", MenuType.NeiBuXunXing, ""),
            .. meridianTexts.SelectMany(text =>
                Text(text.Column).Length == 0 ? [] : classes.Entry(text.Class, MenuType.text, Text(text.Column))),
            .. WebEntries.Read(WebEntries.IdsOf(nounNo), "and web.type = ?", values: MenuType.viewList),
        ]);
    }

    private static IEnumerable<InfoEntry> OfAcupoint(EntryClasses classes, string needle, bool isPoint)
    {
        // Several rows may share a needle, so blank sections are filtered out in the query and do
        // not hide a filled one.
        string section = ContentRows.FirstText("select poumian_no from acu_submodel where zhen = ? and poumian_no != '' limit 1", needle);
        // The five class names kept out of the web entries are the subjects that AcupointTexts
        // already writes from the columns guijing, dingwei, caozuo, zhuzhi and texing; without the
        // filter they could appear twice. The section's number travels as the content of its
        // entry. The two ear look-ups run for any needle, and the one that finds nothing adds no
        // entry. Only a point gets the closing jinZhenAnim entry.
        return
        [
            .. AcupointTexts(needle).SelectMany(text => classes.EntryOfText("190", MenuType.text, text)),
            .. WebEntries.Read(WebEntries.IdsOf(needle), "and class.res_fy_name not in ('归经', '定位', '操作', '主治', '特性')"),
            .. section.Length == 0 ? [] : classes.Entry("199", MenuType.PouMian, section, rwId: ""),
            .. Related(classes, "206", MultiLanguageSystem.Instance.GetTxtContent(174), QueryErXueRelationByErXueName(needle)),
            .. Related(classes, "207", MultiLanguageSystem.Instance.GetTxtContent(175), QueryErXueRelationByErXueQuYuName(needle)),
            .. isPoint ? classes.Entry("310", MenuType.jinZhenAnim, "") : [],
        ];
    }

    /// <summary>Ear acupuncture: the areas that a point belongs to.</summary>
    internal static string QueryErXueRelationByErXueName(string erXueName) => string.Join(",", ContentRows.Read(
        row => row.Text(0),
        "select acu_name from acu_submodel where qiu in (select quyu_name from acu_erxue_relation where acu_name = ?) order by rowid",
        erXueName));

    /// <summary>Ear acupuncture: the points of an area.</summary>
    internal static string QueryErXueRelationByErXueQuYuName(string quyuName) => string.Join(",", ContentRows.Read(
        row => row.Text(0),
        "select acu_name from acu_submodel where qiu in (select acu_name from acu_erxue_relation where quyu_name = ?) order by rowid",
        quyuName));

    /// <summary>
    /// The test is on the names alone, before the label is added; otherwise a label with nothing
    /// behind it would be shown.
    /// </summary>
    private static IEnumerable<InfoEntry> Related(EntryClasses classes, string classId, string label, string names) =>
        string.IsNullOrWhiteSpace(names) ? [] : classes.Entry(classId, MenuType.text, label + names, "10449");

    /// <summary>All that is known of a point, one line each under its label.</summary>
    private static List<string> AcupointTexts(string needle)
    {
        // The labels are fetched on each call and not kept in a static field, so they follow what
        // MultiLanguageSystem returns at that moment. The order of this array is the order of the
        // lines shown.
        MultiLanguageSystem language = MultiLanguageSystem.Instance;
        (string Column, string Label)[] lines =
        [
            ("guijing", language.GetTxtContent(70)), ("dingwei", language.GetTxtContent(71)), ("zhuzhi", language.GetTxtContent(72)),
            ("caozuo", language.GetTxtContent(73)), ("texing", language.GetTxtContent(74)), ("quxue", language.GetTxtContent(170)),
            ("bieming", language.GetTxtContent(171)), ("peiwu", language.GetTxtContent(172)), ("wenxian", language.GetTxtContent(173)),
        ];
        // Each matching row becomes one text, and an unknown needle gives an empty list. A row
        // with only guijing and dingwei filled gives two lines, each with its label in front and a
        // line break behind; blank columns leave no bare label.
        return ContentRows.Read(
            row => string.Concat(lines.Where(line => !StringUtils.isNull(row.Text(line.Column)))
                .Select(line => $"{line.Label}{row.Text(line.Column)}\n")),
            "select * from acu_submodel where zhen = ?",
            needle);
    }
}
