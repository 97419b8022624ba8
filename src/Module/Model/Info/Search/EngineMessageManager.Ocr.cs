using System.Collections;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Finds the content that a photographed page belongs to.</summary>
public sealed partial class EngineMessageManager
{
    /// <summary>The host hears what was found as it hears what was chosen in the search.</summary>
    public IEnumerator GetOcrShitu(string key)
    {
        string address = $"v5/app/search/ocr?key={Uri.EscapeDataString(key)}&business={InitConfigHandler._currApp}"
            + $"&index=ocr&appVersion={NetInterface.AppVersion}&dbVersion={InitConfigHandler._currAppInfo?.LocalDbVersion}";
        yield return HttpTool.HttpGetWithHeaderTokenAsync(address, text => TellFound(Json.Read(text).In("result")), TellNothing);
    }

    private void TellFound(JsonNode? result)
    {
        string number = result.TextOf("nounNo");
        if (number.Length == 0)
        {
            return;
        }

        (string name, string sceneType) = (result.TextOf("nounName"), result.TextOf("sceneType"));
        ShowLoading(true, 1, LOAD_STATE.NULL);
        SearchOpening.TellHost(new SearchResDefinition
        {
            AppId = number, AppName = name, ResType = sceneTypeToSearchTypeDic.GetValueOrDefault(sceneType, ""), ResNo = number, ResName = name,
        });
        kelto_log.kelto_write_log($"nounNo=={number}====sceneType==={sceneType}");
    }

    /// <summary>The client has shown the user why.</summary>
    private static void TellNothing(string reason)
    {
        kelto_log.error_log("扫图失败，错误为---" + reason);
        if (reason != HttpTool.NetErrorMsg)
        {
            SendMessageToRn(SceneInnerMessage.OCRTip, Kelto_DirFiles.ToSixteen(SessionEnd.Reason(reason)));
        }
    }
}
