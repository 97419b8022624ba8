/*
 * Makes the page for choosing features and carries its server calls. Request fetches the choice,
 * then the full list, and passes both on as one JSON text with the keys "chosen" and "all"; if
 * either call fails, failed runs and done doesn't. SaveCommonUseList posts the ids of the choice
 * as one text.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.P_MOLK;

/// <summary>The member chooses the features that stand on the home.</summary>
public sealed class UtilityPanelScene() : BaseFguiKeltoScene(nameof(UtilityPanelScene))
{
    protected override BaseSceneFunction MakePage() => new UtilityPanelSceneFunction(this);
}

public sealed class UtilityPanelSceneFunction(BaseKeltoScene scene) : PageFunction(scene, "UtilityPanelPage", "UtilityPanelCom")
{
    private static CorvalisUrl Urls => NewNetInterface.Corvalis;

    /// <summary>The member's choice first, then all features. Both are needed.</summary>
    public void Request(Action<string> done, Action<string> failed) => HttpTool.HttpGetWithHeaderToken(
        Urls.newestLayoutList,
        chosen => HttpTool.HttpGetWithHeaderToken(
            Urls.commonlyUsedList,
            all => done(new JsonObject { ["chosen"] = Json.Read(chosen), ["all"] = Json.Read(all) }.ToJsonString()), failed),
        failed);

    /// <summary>Features without a number can't be saved.</summary>
    public void SaveCommonUseList(IEnumerable<JsonObject> features, Action saved)
    {
        // The ids keep the order of the features: "7", "" and "12" are sent as "7,12".
        string ids = string.Join(',', features.Select(feature => feature.TextOf("id")).Where(id => id.Length > 0));
        kelto_log.kelto_write_log("保存的 ID 列表: " + ids);
        var body = new JsonObject { ["layoutIds"] = ids, ["appVersion"] = Urls.appVersion, ["business"] = NetInterface.business };
        // The saved callback runs only on an answer; a failure goes to SessionEnd.Tell, so the
        // caller's unsaved state stays as it was.
        FormWait.Send(
            "layout",
            (done, failed) => HttpTool.HttpPostWithHeaderToken(Urls.saveLayoutList, done, failed, body.ToJsonString()),
            _ => saved(),
            SessionEnd.Tell);
    }
}
