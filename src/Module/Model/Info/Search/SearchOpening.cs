using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opens what a search has found.</summary>
internal static class SearchOpening
{
    private static readonly HashSet<string> films =
        ["pathology_video", "dingwei_video", "jinzhen_video", "gdfc_video", "gdbz_video", "xtjp_yljj", "xtjp_sjcd"];

    /// <summary>A part of the view below is selected there; everything else opens its content.</summary>
    public static void Open(SearchResDefinition result, SearchType scope, bool isLocalView)
    {
        ALiLogDefined.Instance.SendALiLog("搜索", $"{result.SearchType}-{result.ResType}-{result.ResName}", result.AppId, "");
        if (scope == SearchType.All)
        {
            Leave(result);
            return;
        }

        if (films.Contains(result.ResType))
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.InEngineSearch, Payload(result));
            return;
        }

        SceneManagement stack = SceneManagement.instance;
        if (result.ResType == "acu_single")
        {
            string place = SearchJumpSceneDefined.GetInstance()
                .JumpAcuSceneJudgment((stack.getCurrentScene() as SearchScene)?.KevrNoun?.nounNo ?? "", result.ResNo);
            stack.SendParaToNextScene("searchAcu", string.IsNullOrWhiteSpace(place) ? $"{result.AppId},{result.ResNo}" : place);
        }
        else if (result.ResType is "model_single" or "lcjp")
        {
            stack.SendParaToNextScene("searchModel", result);
        }

        if (isLocalView)
        {
            stack.RemoveScene();
            return;
        }

        ShowWaiting();
        EngineMessageManager.Instance.changeSubmodel(result.AppId, AddScentType.ExittoNull, PPTRkeyMode.CopyPTT);
    }

    /// <summary>Ends the page; the host opens the result.</summary>
    public static void Leave(SearchResDefinition result)
    {
        if (!films.Contains(result.ResType))
        {
            ShowWaiting();
            SceneManagement.instance.RemoveScene();
        }

        EngineMessageManager.SendMessageToRn(SceneInnerMessage.ExitSearch, Payload(result));
    }

    /// <summary>Popular results come from these counts.</summary>
    public static void Count(SearchResDefinition result) => HttpTool.HttpPostWithoutToken(
        $"{NewNetInterface.Tarvonic.SearchAddCount}&keyword={Uri.EscapeDataString(result.ResName)}",
        answer => kelto_log.kelto_write_log("保存结果：" + answer),
        _ => kelto_log.error_log("保存失败"),
        new Dictionary<string, string>
        {
            ["keyword"] = result.ResName, ["resType"] = result.ResType, ["resIcon"] = result.ResIcon, ["resNo"] = result.ResNo,
            ["searchType"] = result.SearchType, ["appId"] = result.AppId, ["appName"] = result.AppName, ["resName"] = result.ResName,
            ["business"] = NetInterface.business,
        },
        SearchTab.Headers);

    private static JsonObject Payload(SearchResDefinition result) => new()
    {
        ["AppId"] = result.AppId, ["AppName"] = result.AppName, ["AppType"] = result.ResType, ["SearchNo"] = result.ResNo,
        ["ResIcon"] = result.ResIcon, ["ResName"] = result.ResName,
    };

    private static void ShowWaiting() =>
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, 0, LOAD_STATE.NULL, false, "");
}
