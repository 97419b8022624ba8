/*
 * Brings local content tables up to date from the server, by two separate paths. updateDB reads
 * Version.json, compares it with kevr_tab_version through handleVersion, and sends each changed
 * table through updateTab to UpdateFrom. updateKevrSubmodel instead sends its local version with
 * the request and gets back the rows to write. Both turn JSON items into SqlStatement values and
 * hand them, with the version statement last, to one ExecuteSqlsTogether call. The stored version
 * is what the next check compares, so it must not be written apart from its rows.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The older update: whole lists from the content server, table by table. A table's new version is stored together
/// with its rows or not at all.
/// </summary>
public sealed partial class DbUpdateDaoImpl
{
    /// <summary>
    /// File names are appended directly, so the closing slash has to stay.
    /// </summary>
    private readonly string prefix = ServerAddresses.Current.Content + "corvalis/sqlite/v121/";

    /// <summary>
    /// Runs as an iterator: nothing happens until it is stepped, and the request starts only on the
    /// second step, after the first yield.
    /// </summary>
    public IEnumerator updateDB()
    {
        yield return null;
        kelto_log.kelto_write_log("db检查更新------");
        Task update = UpdateTables();
        yield return Wait.For(update);
        // A failed task ends here as a log line and is not thrown into the routine's runner.
        // Task.Exception is an AggregateException, so the useful message is in its InnerException.
        if (update.Exception is { } failure)
        {
            Log.Error($"db检查更新失败------{failure.InnerException?.Message}");
        }
    }

    /// <summary>Only tables that have a version here and another one on the server are read.</summary>
    public async Task handleVersion(JsonArray list)
    {
        foreach (JsonNode? table in list)
        {
            string name = table.PlainOf("name");
            string version = table.PlainOf("version");
            string local = getLocalTabVersion(name);
            // Versions are compared as text for difference, not for order: with "5" here and "4"
            // on the server the table is read again. A table without a row in kevr_tab_version
            // gives an empty text and is skipped.
            if (local.Length > 0 && local != version)
            {
                // Tables are awaited one after another, so an exception in one stops the rest of
                // the list, while tables already stored keep their new versions.
                await updateTab(name, version);
            }
        }
    }

    public async Task updateTab(string tableName, string serverVersion)
    {
        // A name without a case runs no statement and keeps its old version. A further table needs
        // a case here and also a row in kevr_tab_version, since handleVersion passes over tables
        // without one.
        switch (tableName)
        {
            case TabList.acu_fault_rgb:
                await updateAcuFaultRGB(tableName, serverVersion);
                break;
            case TabList.acu_submodel:
                await updateACUSubmodel(tableName, serverVersion);
                break;
        }
    }

    public Task updateAcuFaultRGB(string tableName, string serverVersion) =>
        UpdateFrom("acu_fault_rgb.json", tableName, serverVersion, saveOrUpdateAcuFaultRGB);

    /// <summary>
    /// UpdateFrom expects a sequence for each item, so the single statement is wrapped in a list of
    /// one.
    /// </summary>
    public Task updateACUSubmodel(string tableName, string serverVersion) =>
        UpdateFrom("acu_submodel.json", tableName, serverVersion, item => [saveOrUpdateAcuSubmodel(item)]);

    /// <summary>The statements that leave one row with the item's values, whether there was one or not.</summary>
    public IEnumerable<SqlStatement> saveOrUpdateAcuFaultRGB(JsonNode? item)
    {
        string[] columns = ["no", "name", "fy_name", "r", "g", "b", "description"];
        // The seven column values come first and rgb_key last, in the order of the update's
        // placeholders.
        object?[] values = [.. columns.Select(column => item.PlainOf(column)), item.PlainOf("rgb_key")];
        // The two statements work as a pair in this order. If the key exists, the update changes
        // the row and the insert selects nothing; if not, the update matches nothing and the
        // insert adds the row. The insert binds nine values: eight for the new row and rgb_key
        // once more for the "not exists" test.
        return
        [
            new SqlStatement($"update acu_fault_rgb set {string.Join(",", columns.Select(column => column + " = ?"))} where rgb_key = ?", values),
            new SqlStatement(
                $"insert into acu_fault_rgb ({string.Join(",", columns)}, rgb_key) select {SqlStatement.Places(8)} where not exists (select 1 from acu_fault_rgb where rgb_key = ?)",
                [.. values, values[^1]]),
        ];
    }

    /// <summary>The statement that gives a point its cross-section; an unknown point changes nothing.</summary>
    public SqlStatement saveOrUpdateAcuSubmodel(JsonNode? item) =>
        new(
            "update acu_submodel set poumian_no = ?, poumian_rgb_no = ? where qiu = ?",
            item.PlainOf("poumian_no"),
            item.PlainOf("poumian_rgb_no"),
            item.PlainOf("qiu"));

    /// <summary>Empty for a table that is not kept up to date.</summary>
    public string getLocalTabVersion(string tableName) =>
        ContentRows.FirstText("select version from kevr_tab_version where tab_name = ?", tableName);

    /// <summary>The statement that stores a table's version; a missing row is not made.</summary>
    public SqlStatement saveOrUpdateTabVersion(string tableName, string version) =>
        new("update kevr_tab_version set version = ? where tab_name = ?", version, tableName);

    /// <summary>Brings the texts of all parts up to date.</summary>
    public async Task updateKevrSubmodel()
    {
        // The server picks the rows by the version sent here, so no comparison is made on this
        // side.
        string address = $"{Api.BaseUrlJiePou}/corvalis/app/getSubModelListByAppversion?appVersion={NetInterface.AppVersion}"
            + $"&tabVersion={getLocalTabVersion(TabList.kevr_submodel)}";
        JsonNode? answer = await HttpHelper.HTTPJsonGetNodeNotToken(address);
        kelto_log.kelto_write_log("url----" + address);
        if (!answer.IsSuccess())
        {
            kelto_log.kelto_write_log("db检查更新失败------");
            return;
        }

        // A missing, empty or differently shaped list counts as nothing new, and the stored
        // version stays as it is.
        if (answer!["newVersionDataList"] is not JsonArray { Count: > 0 } rows)
        {
            kelto_log.kelto_write_log("解释更新没有发现版本!");
            return;
        }

        kelto_log.kelto_write_log("开始更新解释,row=" + rows.Count);
        // The rows and the version go in one call, so a failure leaves the old version and the
        // same rows are asked for next time.
        await DBUtils._DBInstance.ExecuteSqlsTogether(
            [.. rows.Select(PartTexts), saveOrUpdateTabVersion(TabList.kevr_submodel, answer.PlainOf("tabVersion"))],
            TabList.kevr_submodel,
            "kevr_tab_version");
    }

    /// <summary>
    /// Only updates by sm_name: a part that is not in the local table is not added, and its other
    /// columns are left alone.
    /// </summary>
    private static SqlStatement PartTexts(JsonNode? part) =>
        new(
            "update kevr_submodel set sm_description = ?, sm_ch_name = ?, sm_en_name = ? where sm_name = ?",
            part.PlainOf("smDescription"),
            part.PlainOf("smChName"),
            part.PlainOf("smEnName"),
            part.PlainOf("smName"));

    /// <summary>
    /// Null stands both for an unsuccessful answer and for one without a "list" array; an empty
    /// array is a valid answer and is returned as it is.
    /// </summary>
    private static async Task<JsonArray?> ListOf(string address)
    {
        JsonNode? answer = Json.Read(await HttpHelper.HTTPJsonGetNotToken(address));
        return answer.IsSuccess() ? answer!["list"] as JsonArray : null;
    }

    private async Task UpdateTables()
    {
        if (await ListOf(prefix + "Version.json") is { } versions)
        {
            await handleVersion(versions);
        }
        else
        {
            kelto_log.kelto_write_log("db检查更新失败------");
        }
    }

    private async Task UpdateFrom(string file, string tableName, string version, Func<JsonNode?, IEnumerable<SqlStatement>> statements)
    {
        // Without a list nothing is written, so the old version remains and a later check tries
        // again. An empty list still stores the new version.
        if (await ListOf(prefix + file) is { } items)
        {
            await DBUtils._DBInstance.ExecuteSqlsTogether(
                [.. items.SelectMany(statements), saveOrUpdateTabVersion(tableName, version)], tableName, "kevr_tab_version");
        }
    }
}
