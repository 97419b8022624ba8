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
        string? answer = null;
        yield return HttpTool.HttpGetWithHeaderTokenAsync(address, text => answer = text, _ => { });
        ShowLoading(false, 1, LOAD_STATE.NULL);
        if (JsonNode.Parse(answer ?? "{}")?["result"]?["nounNo"]?.ToString() is { Length: > 0 } noun)
        {
            changeSubmodel(noun, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
        }
    }
}
