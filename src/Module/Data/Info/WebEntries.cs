namespace Kelto.Module;

/// <summary>The entries that the content tables name for a part.</summary>
internal static class WebEntries
{
    /// <summary>The ids listed for a name; of several lists the last counts.</summary>
    public static string[] IdsOf(string smName) =>
        ContentRows.LastText("select rw_ids from res_relation where sm_name = ?", smName).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>In the table's order unless another is asked for. Entries without a class are left out.</summary>
    public static List<InfoEntry> Read(
        IReadOnlyCollection<string> ids, string condition = "", string classTable = "res_classify", string order = "web.rowid", params object?[] values) =>
        ids.Count == 0 ? [] : ContentRows.Read(
            Entry,
            $"""
            select web.rw_id, web.title, web.content, web.icon_url, web.res_fy_id, web.type,
                   class.res_fy_name, class.res_fy_icon_url, class.select_icon_url
            from res_web web join {classTable} class on web.res_fy_id = class.res_fy_id
            where web.rw_id in ({SqlStatement.Places(ids.Count)}) {condition}
            order by {order}
            """,
            [.. ids, .. values]);

    private static InfoEntry Entry(RowReader row) => new()
    {
        rw_id = row.Text(0),
        title = row.Text(1),
        content = row.Text(2),
        icon_url = row.Text(3),
        res_fy_id = row.Text(4),
        type = row.Text(5),
        res_fy_name = EntryClass.NameOf(row.Text(4), row.Text(6)),
        res_fy_icon_url = row.Text(7),
        select_icon_url = row.Text(8),
    };
}
