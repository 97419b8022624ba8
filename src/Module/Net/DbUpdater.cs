using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Brings a few tables of the content database up to date before content opens. The time of the newest change is
/// kept under a key and moves on only together with the changes.
/// </summary>
public sealed class DbUpdater
{
    private const int RowsPerFrame = 4;
    private const double PauseSeconds = 10;

    /// <summary>The key columns of the tables that can change.</summary>
    private static readonly Dictionary<string, string> keys = new()
    {
        ["kelto_anim_info"] = "am_no",
        ["kevr_yoga_description"] = "am_id",
        ["res_web"] = "rw_id",
        ["res_relation"] = "id",
        ["kevr_noun"] = "nounNo",
    };

    private readonly Dictionary<string, BaseDefined> builders = [];

    /// <summary>Content must open soon: a server that kept one update waiting in vain isn't asked again at once.</summary>
    private sealed class Pause
    {
        public double End { get; set; }
    }

    public string updateKey { get; set; } = "";

    /// <summary>Nobody waits for it any more, so the loading panel stays away.</summary>
    public bool IsInBackground { get; set; }

    /// <summary>Always calls back once; without an answer the content opens with what is there.</summary>
    public IEnumerator DbUpdate(List<string> tableList, Action? callBack)
    {
        yield return null;
        if (World.Current.Clock.RealTime >= World.Current.Single<Pause>().End)
        {
            yield return Tick.StartRoutineInvoke(Update(tableList)); // by itself: the content opens whatever becomes of it
        }

        ShowProgress(1);
        callBack?.Invoke();
    }

    /// <summary>The statement that writes a change; none for a table that can't change this way.</summary>
    public SqlStatement GetSqlByIncrementData(IncrementalDataDefinition dataDefinition) => dataDefinition.Table switch
    {
        "kevr_submodel" => SubmodelDefined.GetInstance().GetSqlByUpdateData(dataDefinition),
        "kevr_file_download" => KevrFileDownLoadDefined.GetInstance(false).GetSqlByUpdateData(dataDefinition),
        string table when keys.ContainsKey(table) => BuilderOf(table).GetSqlByUpdateData(dataDefinition),
        _ => SqlStatement.None,
    };

    public string? GetCurrentDBTimeStamp() => KevrTabVersionDefined.GetInstance().GetLatestUpdateTime(updateKey);

    public void SetCurrentDBTimeStamp(string updateTime) => KevrTabVersionDefined.GetInstance().Update(updateKey, updateTime);

    public string GetAppDBVersion() => InitConfigHandler._currAppInfo?.LocalDbVersion ?? "";

    public string GetAppBusiness() => NetInterface.business;

    private IEnumerator Update(List<string> tableList)
    {
        Task<JsonAnswer> asking = HttpHelper.HTTPJsonPost(Address(tableList), "");
        yield return Wait.For(asking);
        JsonAnswer answer = asking.IsCompletedSuccessfully ? asking.Result : default;
        if (answer is { IsAnswered: false, Text: "Timeout" })
        {
            World.Current.Single<Pause>().End = World.Current.Clock.RealTime + PauseSeconds;
        }

        if (ReadChanges(answer) is { } changes)
        {
            List<IncrementalDataDefinition> rows = [];
            int failures = DBUtils._DBInstance.FailedReads;
            yield return Prepare(changes, rows);
            if (failures == DBUtils._DBInstance.FailedReads) // else statements may be missing: all come again next time
            {
                yield return Wait.For(Write(rows));
            }
        }
    }

    /// <summary>Kept for the run, since it asks the database for the table's columns.</summary>
    private BaseDefined BuilderOf(string table)
    {
        if (!builders.TryGetValue(table, out BaseDefined? builder))
        {
            builders[table] = builder = new BaseDefined { tableName = table, PrimaryKey = keys[table] };
        }

        return builder;
    }

    private void ShowProgress(float progress)
    {
        if (!IsInBackground)
        {
            ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, progress, LOAD_STATE.INIT, false, "");
        }
    }

    private static JsonArray? ReadChanges(JsonAnswer answer)
    {
        JsonNode? envelope = answer.Read();
        if (envelope.IsSuccess())
        {
            return envelope.ListOf("list");
        }

        kelto_log.error_log($"更新数据接口请求失败，错误为---{(envelope is null ? answer.Text : envelope.TextOf("msg"))}");
        return null;
    }

    private string Address(List<string> tables) =>
        $"{Api.BaseUrlJiePou}{NetInterface.GetLatestUpdateData}updateTime={Uri.EscapeDataString(GetCurrentDBTimeStamp() ?? "")}"
        + $"&dbVersion={Uri.EscapeDataString(GetAppDBVersion())}&tables={string.Join(',', tables)}";

    private IEnumerator Prepare(JsonArray changes, List<IncrementalDataDefinition> rows)
    {
        for (int at = 0; at < changes.Count; at++)
        {
            var row = new IncrementalDataDefinition(changes[at]);
            row.ExecuteSql = GetSqlByIncrementData(row);
            rows.Add(row);
            float progress = (float)at / changes.Count;
            kelto_log.kelto_write_log("percent:" + progress);
            if (at % RowsPerFrame == 0)
            {
                yield return null;
            }

            ShowProgress(progress);
        }
    }

    private async Task Write(List<IncrementalDataDefinition> rows)
    {
        if (rows.FindLast(row => row.UpdateTime.Length > 0) is { } newest)
        {
            SqlStatement time = KevrTabVersionDefined.UpdateStatement(updateKey, newest.UpdateTime);
            await DBUtils._DBInstance.ExecuteChanges(
                [.. rows.Select(row => row.ExecuteSql), time], [.. rows.Select(row => row.Table).Distinct(), "kevr_tab_version"]);
        }
    }
}
