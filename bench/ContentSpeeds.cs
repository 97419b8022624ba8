/*
 * Times three uses of the content database: loading the table of parts, fetching the menus of one
 * muscle and searching the keywords. Measure sets the path on the shared database instance before
 * it asks for the first definition. The loading time is given as a ratio to BareReading, which
 * reads a table of the same file with the plain SQLite calls, so that the speed of the machine
 * largely cancels out.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Module;
using SQLitePCL;

namespace Kelto.Bench;

/// <summary>The promises of the content database.</summary>
internal static class ContentSpeeds
{
    private const int Runs = 201;
    private const int ManyKeywords = 20_000;

    public static List<(string What, string Result, string Promise)> Measure()
    {
        using var world = new World();
        string path = Path.Combine(world.Folders.Writable, "kelto.db");
        DBUtils._DBInstance.SetDbPath(path);
        SubmodelDefined parts = SubmodelDefined.GetInstance();
        double table = Stopwatches.Median(Runs, () =>
        {
            parts.UpdateData();
            SubmodelDefined.GetInstance();
        });
        double menus = Stopwatches.Median(Runs, () => ModelMessageDefined.GetInstance().getMenuList("GuZhiJi_L"));
        SearchKeywordDefined keywords = SearchKeywordDefined.GetInstance();
        SearchKeywordDefinition[] known = [.. keywords.list];
        // Appends the same copy until the count is reached, which needs at least one known
        // keyword. The list may end up a little longer than asked: 3,000 keywords grow in steps of
        // 3,000 and stop at 21,000. The shared list itself grows, so the search below runs over
        // the long one.
        while (keywords.list.Count < ManyKeywords)
        {
            keywords.list.AddRange(known);
        }

        double search = Stopwatches.Median(Runs, () => keywords.LocalWords("zz", SearchType.All));
        return
        [
            ("the table of parts loaded, against the bare reader", Text(table / BareReading(path, "kevr_submodel"), "0.00 ×"), "at most 1.3 ×"),
            ("all information on a tapped muscle", Text(menus, "0.00 ms"), "below 2 ms"),
            ("a search over 20,000 keywords", Text(search, "0.00 ms"), "below 16 ms"),
        ];
    }

    private static string Text(double value, string format) => value.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Every cell of a table as text, and nothing else.</summary>
    private static double BareReading(string path, string table)
    {
        raw.sqlite3_open_v2(path, out sqlite3 file, raw.SQLITE_OPEN_READONLY, null);
        using (file)
        {
            // The file is opened once, outside the timing, but the statement is prepared anew in
            // each run and so counts.
            return Stopwatches.Median(Runs, () =>
            {
                raw.sqlite3_prepare_v2(file, "select * from " + table, out sqlite3_stmt statement);
                using (statement)
                {
                    int columns = raw.sqlite3_column_count(statement);
                    var rows = new List<string[]>();
                    while (raw.sqlite3_step(statement) == raw.SQLITE_ROW)
                    {
                        rows.Add([.. Enumerable.Range(0, columns).Select(column => raw.sqlite3_column_text(statement, column).utf8_to_string())]);
                    }
                }
            });
        }
    }
}
