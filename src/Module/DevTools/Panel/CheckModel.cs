/*
 * Holds the list of parts of one body system and a position in it, moved by buttons or arrow keys.
 * Whenever the category, part or remark panel's state changes here, Changed is called so that the
 * owner can redraw. A remark on the current part is stored locally first and then posted to the
 * server by a coroutine, whose result is shown as a short message.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Walks through the parts of a system and files remarks on faulty ones, here and on the server.</summary>
public sealed class CheckModel : Component
{
    private const float NoteSeconds = 0.8f;

    /// <summary>The systems.</summary>
    private static readonly string[] arr =
        ["骨骼", "骨连结", "肌肉", "动脉", "静脉", "神经", "呼吸", "消化", "淋巴", "泌尿", "内分泌", "皮肤"];

    private readonly ResRelationDao RelationDao = new ResRelationDaoImpl();
    /// <summary>
    /// Rows of the chosen system, replaced whole by onChangge; currIndexModel counts within it and
    /// goes back to 0 at the same time.
    /// </summary>
    private List<Dictionary<string, object?>> currList = [];
    private int currIndexModel;

    /// <summary>The part under review has changed.</summary>
    public Action? Changed { get; set; }

    public int indexRight { get; private set; }

    public string Category => arr[indexRight];

    /// <summary>While it is open the arrow keys are the input's.</summary>
    public bool RemarkPanelActive { get; set; }

    public string reamrk { get; set; } = "";

    /// <summary>The part's name, and what it is called.</summary>
    public (string Name, string Chinese) Current => currIndexModel < currList.Count
        ? ($"{currList[currIndexModel]["sm_name"]}", $"{currList[currIndexModel]["sm_ch_name"]}")
        : ("", "");

    public void onChangge(int category)
    {
        // The remainder wraps past the end: with 12 systems, 11 + 1 gives 0, the first again. The
        // number must not be negative, as the remainder would be too.
        indexRight = category % arr.Length;
        currIndexModel = 0;
        currList = RelationDao.getSubmodelList(Category);
        Changed?.Invoke();
    }

    public void InputListener()
    {
        if (RemarkPanelActive)
        {
            return;
        }

        if (World.Input.WasKeyPressed(Key.UpArrow))
        {
            Move(-1);
        }

        if (World.Input.WasKeyPressed(Key.DownArrow))
        {
            Move(1);
        }
    }

    public void Move(int by)
    {
        int next = currIndexModel + by;
        // At either end the position stays and Changed isn't called. With an empty list both
        // directions stop here, since -1 is below 0 and 1 is not below a count of 0.
        if (next < 0 || next >= currList.Count)
        {
            HttpTool.ToastMsg(by < 0 ? "已经第一个模型了!" : "已经是最后一个模型了!", NoteSeconds);
            return;
        }

        currIndexModel = next;
        handerModel();
        kelto_log.kelto_write_log($"currIndexModel----{currIndexModel}");
    }

    public void handerModel()
    {
        // The part is selected in the model view just when the older view is open; the labels are
        // refreshed in both cases.
        if (OlderView.Current.IsOpen)
        {
            ModelSearch.instance?.ModelSelectEvent(Current.Name);
        }

        Changed?.Invoke();
    }

    /// <summary>The remark stays here even when the server doesn't answer.</summary>
    public void saveErrData()
    {
        // Blank text, the literal word "null" and a missing part are all refused before anything
        // is stored.
        if (string.IsNullOrWhiteSpace(reamrk) || reamrk == "null" || Current.Name.Length == 0)
        {
            HttpTool.ToastMsg("请输入备注!", NoteSeconds);
            return;
        }

        RelationDao.saveErrData(Current.Name, reamrk);
        // The server gets both names joined by "#", the local store the plain name. The coroutine
        // runs on while the panel closes.
        Run(Send(new JsonObject { ["sm_name"] = $"{Current.Name}#{Current.Chinese}", ["remark"] = reamrk }));
        // Cleared before Changed, because the listener reads it to decide whether the panel is
        // shown.
        RemarkPanelActive = false;
        Changed?.Invoke();
    }

    public void copy()
    {
        kelto_log.kelto_write_log("复制----" + Current.Name);
        if (Current.Name.Length > 0)
        {
            Clipboard.Text = Current.Name;
            HttpTool.ToastMsg("复制成功!", NoteSeconds);
        }
    }

    private static IEnumerator Send(JsonObject remark)
    {
        Task<JsonAnswer> sending = HttpHelper.HTTPJsonPost(Api.BaseUrlJiePou + "/v1/app/xml/insertCheckError", remark.ToJsonString(PartCodes.Plain));
        yield return Wait.For(sending);
        // Result would throw for a failed or cancelled task, so those count as an empty answer.
        JsonAnswer answer = sending.IsCompletedSuccessfully ? sending.Result : default;
        // The code must be there as well as be 0, so an answer without one isn't taken for
        // success.
        bool isKept = answer.Read() is { } read && read["code"] is not null && read.NumberOf("code") == 0;
        HttpTool.ToastMsg(isKept ? "服务端保存成功!!" : SessionEnd.Reason(answer.Refusal()), NoteSeconds);
    }
}
