/*
 * Answers questions about meridians and their acupoints from the content tables. Plain lists join
 * the tables by ball (qiu), while the searches go by needle (zhen). searchAcu runs FindPoints up
 * to twice, first by name and then by the words of the keyword search, and gets the points grouped
 * by meridian.
 */
using Kelto.Engine;

namespace Kelto.Module;

public sealed class AcuDaoImpl : AcuDao
{
    /// <summary>
    /// The single-point lookups skip this number, so a point that is also listed under it is
    /// answered with another meridian.
    /// </summary>
    private const string AllMeridians = "AA0100000N";

    public List<Dictionary<string, object?>> GetAllAcuWithJlNo(string jlNo) =>
        ContentRows.Maps(
            """
            select a.id, a.no, a.qiu, a.zhen, a.mingpai, b.acu_name
            from acu_noun_submodel a join acu_submodel b on a.qiu = b.qiu
            where a.no = ? and b.name is not null order by a.rowid
            """,
            jlNo);

    /// <summary>
    /// Grouping folds repeated rows of a meridian into one.
    /// </summary>
    public List<Dictionary<string, object?>> GetAllJlList(string jl) =>
        ContentRows.Maps("select noun_no, label_a from acu_group where group_no = ? group by noun_no order by noun_no", jl);

    public List<Dictionary<string, object?>> QueryAllAcuWithStr(string jlNos, string str)
    {
        // "'A','B'" becomes A and B. The quotes go because the numbers are bound as values, one
        // placeholder each, with the name pattern last.
        string[] numbers = [.. jlNos.Split(',').Select(number => number.Trim().Trim('\''))];
        return ContentRows.Maps(
            $"""
            select a.id, a.no, a.qiu, a.zhen, a.mingpai, b.name
            from acu_noun_submodel a join acu_submodel b on a.qiu = b.qiu
            where a.no in ({SqlStatement.Places(numbers.Length)}) and b.name like ? order by a.rowid
            """,
            [.. numbers, $"%{str}%"]);
    }

    /// <summary>
    /// The inner query takes the needle of the first point with this name, the outer one its first
    /// remaining meridian. An unknown name gives null.
    /// </summary>
    public Dictionary<string, object?>? getSearchAcuData(string acuName, string nonoNo) =>
        ContentRows.Maps(
            """
            select no, qiu from acu_noun_submodel
            where zhen = (select zhen from acu_submodel where acu_name = ? order by rowid limit 1)
              and no not like '%ACUTDX%' and no not like '%ACUBW%' and no != ?
            order by rowid limit 1
            """,
            acuName,
            AllMeridians).FirstOrDefault();

    /// <summary>The points whose names hold a text, under their meridians; else those that the search knows by it, as by their code or pinyin.</summary>
    public List<AcuGroup> searchAcu(string key, string currJM)
    {
        // The text is passed twice because the condition has two placeholders. Any hit here skips
        // the keyword search.
        if (FindPoints(currJM, "d.name like ? or d.acu_name like ?", $"%{key}%", $"%{key}%") is { Count: > 0 } named)
        {
            return named;
        }

        List<string> names = SearchKeywordDefined.GetInstance().LocalWords(key, SearchType.Acu);
        return FindPoints(currJM, $"d.acu_name in ({SqlStatement.Places(names.Count)})", [.. names]);
    }

    public acu_parent? SearchAcuParent(string zhenName, string nounNo)
    {
        // The inner select settles on one meridian row before the joins. Several points can share
        // its needle, and then the last joined row is returned.
        const string statement =
            """
            select b.name as acuName, c.noun_name as jmName, a.no as jmNo, b.qiu as qiuNo
            from (select * from acu_noun_submodel where zhen = ? and no != ? and no in (select noun_no from acu_group where group_no = ?)
                  order by rowid limit 1) a
            left join acu_submodel b on a.zhen = b.zhen left join acu_group c on c.noun_no = a.no
            """;
        Log.Info("SearchAcuParent=====" + statement);
        return ContentRows.Read<acu_parent>(statement, zhenName, AllMeridians, nounNo).LastOrDefault();
    }

    /// <summary>
    /// The condition becomes part of the statement, so it must be fixed text whose placeholders
    /// match the names in number and order. The group number is bound first, since its placeholder
    /// comes first.
    /// </summary>
    private static List<AcuGroup> FindPoints(string content, string condition, params string[] names)
    {
        var found = ContentRows.Read(
            row => (No: row.Text(0), Name: row.Text(1), Point: new Acu(row.Text(2), row.Text(3), row.Text(4), row.Text(5))),
            $"""
            select g.noun_no, g.noun_name, d.zhen, d.qiu, d.name, d.acu_name
            from acu_group g join acu_noun_submodel c on g.noun_no = c.no join acu_submodel d on c.zhen = d.zhen
            where d.zhen != '' and g.group_no = ? and ({condition})
              and not (g.group_no = 'QX101' and g.noun_no in ('AA0100013N', 'AA0100014N'))
            order by g.rowid, c.rowid
            """,
            [content, .. names]);
        // Grouping keeps the order of first appearance, so the statement's sorting carries over:
        // rows A-p1, B-p2, A-p3 give A with p1 and p3, then B with p2.
        return
        [
            .. found.Where(row => row.No.Length > 0 && row.Name.Length > 0)
                .GroupBy(row => (row.No, row.Name))
                .Select(group => new AcuGroup(group.Key.No, group.Key.Name, [.. group.Select(row => row.Point)])),
        ];
    }

    /// <summary>A meridian and those of its points that were found.</summary>
    public sealed record AcuGroup(string nounNo, string nounName, List<Acu> acuList);

    public sealed record Acu(string zhen, string qiu, string name, string acu_name);
}
