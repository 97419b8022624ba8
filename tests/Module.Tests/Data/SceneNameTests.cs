using System.Text.RegularExpressions;

namespace Kelto.Module.Tests;

/// <summary>Whatever a scene names is found: the names come from the tables that the scenes read, whichever those are.</summary>
public sealed partial class SceneNameTests
{
    /// <summary>Columns of names that nobody looks for: headings, units, states, and what has no scene.</summary>
    private static readonly string[] others =
    [
        "kevr_tab_version.remark", "res_classify.res_fy_name", "study_res_classify.res_fy_name", "kevr_submodel.right_menu_name", "check_submodel.right_menu_name",
        "kelto_anim_dye_menu.dye_name", "kevr_anim_menu_info.menu_ch_name", "clinical_menu_relation.menu_name",
    ];

    /// <summary>Contents that open only within another one or not at all, and parts that no content begins with, clothes and probes.</summary>
    private const string Unopened = """
        select nounName from kevr_noun where is_delete != 'n' or sceneType in ('NULL', 'OLD_VIEW', 'FBX_TOOL', 'JGCS_ANIMATION') or nounNo = 'XIAOREN' or label != ''
        union select am_ch_name from kelto_anim_info join kevr_noun on nounNo = am_no where sceneType = 'JGCS_ANIMATION'
        union select ch_name from res_model_parent where name = 'ShenTiQuYu'
        union select sm_ch_name from kevr_submodel where sm_name not in (
            select shown.key from kevr_noun, json_each(submodelList) shown where nounNo != 'XIAOREN' and sceneType not in ('KF_ANIMATION', 'SPORT_ANIMATION', 'JGCS'))
        """;

    [Fact]
    public void Whatever_the_tables_of_scenes_name_is_found()
    {
        using var content = new ContentCopy();
        HashSet<string> unopened = [.. Column(Unopened)];
        string found = string.Join('\n', Column("select res_name from srch_res"));
        var columns = ContentRows.Read(
            row => (Table: row.Text(0), Column: row.Text(1)),
            "select t.name, c.name from sqlite_master t, pragma_table_info(t.name) c where t.type = 'table' and t.name not like 'srch%' and c.name like '%name%'");
        string[] missing =
        [
            .. columns.Where(at => !others.Contains($"{at.Table}.{at.Column}")).SelectMany(at => Column($"select distinct \"{at.Column}\" from {at.Table}")
                .Where(name => Chinese().IsMatch(name) && !unopened.Contains(name) && !IsFound(name, found)).Select(name => $"{at.Table}.{at.Column}: {name}")),
        ];
        Assert.True(missing.Length == 0, $"{missing.Length} names: {string.Join("; ", missing.Take(40))}");
    }

    /// <summary>Names of systems and everyday words lead to others.</summary>
    private static bool IsFound(string name, string found) =>
        found.Contains(name, StringComparison.Ordinal) || SearchKeywordDefined.GetInstance().LocalWords(name, SearchType.All).Count > 0;

    private static List<string> Column(string question) => ContentRows.Read(row => row.Text(0), question);

    [GeneratedRegex(@"^[\u4e00-\u9fff][\u4e00-\u9fff0-9（）、：]+$")]
    private static partial Regex Chinese();
}
