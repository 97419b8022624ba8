/*
 * Sends the key of a photographed page to the search service and turns the answer into a notice.
 * It is a routine that has to be stepped, since it waits for the request before it reads the
 * answer. A content number leads to ExitSearch, otherwise a message from the server leads to
 * OCRTip and a toast.
 */
using System.Collections;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Finds the content that a photographed page belongs to.</summary>
public sealed partial class EngineMessageManager
{
    public IEnumerator GetOcrShitu(string key)
    {
        string address = $"v5/app/search/ocr?key={Uri.EscapeDataString(key)}&business={InitConfigHandler._currApp}"
            + $"&index=ocr&appVersion={NetInterface.AppVersion}&dbVersion={InitConfigHandler._currAppInfo?.LocalDbVersion}";
        // Stays null unless the first callback delivers text. The loading panel is hidden before
        // the answer is read, so that happens with or without a result.
        string? answer = null;
        yield return HttpTool.HttpGetWithHeaderTokenAsync(address, text => answer = text, _ => { });
        ShowLoading(false, 1, LOAD_STATE.NULL);
        JsonNode? page = Json.Read(answer);
        JsonNode? found = page.In("result");
        // A number wins even if the answer also has a msg. An unknown sceneType gives an empty
        // AppType.
        if (found.TextOf("nounNo") is { Length: > 0 } noun)
        {
            SendMessageToRn(SceneInnerMessage.ExitSearch, new JsonObject
            {
                ["AppId"] = noun, ["AppName"] = found.TextOf("nounName"), ["SearchNo"] = noun, ["ResIcon"] = "", ["ResName"] = found.TextOf("nounName"),
                ["AppType"] = sceneTypeToSearchTypeDic.GetValueOrDefault(found.TextOf("sceneType"), ""),
            });
        }
        else if (page.TextOf("msg") is { Length: > 0 } reason)
        {
            kelto_log.error_log("扫图失败，错误为---" + reason);
            SendMessageToRn(SceneInnerMessage.OCRTip, Kelto_DirFiles.ToSixteen(reason));
            HttpTool.ToastMsg(reason);
        }
    }
}
