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
        bool isCareMode = World.Current.Settings.GetInt("GuanHuai") == 1;
        ALiLogDefined.Instance.SendALiLog("搜索", $"{result.SearchType}-{result.ResType}-{result.ResName}", result.AppId, "");
        if (SceneTypeOf(result) is { } landmark)
        {
            OpenLandmark(result, landmark);
        }
        else if (scope == SearchType.All && !isCareMode)
        {
            Leave(result);
        }
        else if (films.Contains(result.ResType) && !isCareMode)
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.InEngineSearch, Payload(result));
        }
        else if (isLocalView)
        {
            SendAhead(result, PlaceInView(result));
            SceneManagement.instance.RemoveScene();
        }
        else
        {
            string place = PlaceInView(result); // the page below no longer knows it
            if (scope != SearchType.All && !films.Contains(result.ResType))
            {
                SceneManagement.instance.RemoveScene();
            }

            Show(result, place);
        }
    }

    /// <summary>Opens one of the contents that are often searched for.</summary>
    public static void OpenPopular(SearchResDefinition result)
    {
        ALiLogDefined.Instance.SendALiLog("外部搜索", $"热门或历史搜索-{result.ResType}-{result.ResName}", result.AppId, "");
        if (World.Current.Settings.GetInt("GuanHuai") == 1)
        {
            Show(result);
        }
        else
        {
            Leave(result);
        }

        Count(result);
    }

    /// <summary>Shows what was found, whatever its kind, over the page from which it was sought. A film plays over it.</summary>
    public static void Show(SearchResDefinition result, string place = "")
    {
        if (films.Contains(result.ResType) && result.ResNo != result.AppId)
        {
            VideoSystem.Instance.PlayVideo(result.ResNo, result.ResName);
        }
        else if (result is { ResType: "module", ModuleResItem: { } module } && CareMode.IsOn)
        {
            MoLkHomeDefined.Instance.HomeTabJumpUtil(new JsonObject
            {
                ["modelName"] = module.model_name, ["type"] = module.module_type, ["tip"] = module.tip, ["subscript"] = module.subscript,
            });
        }
        else if (result.ResType == "module")
        {
            OpenContent(result.ModuleResItem?.subscript ?? "", result.ResType);
        }
        else
        {
            SendAhead(result, place);
            OpenContent(result.AppId, result.ResType);
        }
    }

    /// <summary>Ends the page, which a film doesn't; the host shows the result.</summary>
    public static void Leave(SearchResDefinition result)
    {
        if (!films.Contains(result.ResType))
        {
            ShowWaiting();
            SceneManagement.instance.RemoveScene();
        }

        TellHost(result);
    }

    /// <summary>The user has found something.</summary>
    public static void TellHost(SearchResDefinition result) =>
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.ExitSearch, Payload(result));

    /// <summary>A result as the notices carry it.</summary>
    public static SearchResDefinition Read(JsonObject? payload) => new()
    {
        AppId = payload.PlainOf("AppId"), AppName = payload.PlainOf("AppName"), ResType = payload.PlainOf("AppType"),
        ResNo = payload.PlainOf("SearchNo"), ResIcon = payload.PlainOf("ResIcon"), ResName = payload.PlainOf("ResName"),
    };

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

    private static string? SceneTypeOf(SearchResDefinition result) => result.ResType switch
    {
        MenuType.BZ => "BONE_SIGN",
        MenuType.JG => "BONE_STRUCTRURE",
        MenuType.XT => "BONE_Form",
        _ => null,
    };

    /// <summary>The landmark's bone alone, over the page.</summary>
    private static void OpenLandmark(SearchResDefinition result, string sceneType)
    {
        ShowWaiting();
        SceneManagement.instance.SendParaToNextScene("chooseBZJGData", result.ResNo);
        var list = ModelMessageDefined.GetInstance().getMenuWithType(result.AppName, result.ResType)?.content as BZJGXTContent;
        SceneManagement.Open(
            SingleGxBzjgKeltoScene.For(sceneType, null, result.AppName, result.ResNo, list?.BZJGXTList, result.ResType),
            AddScentType.Overlay);
    }

    /// <summary>The meridian and the point, when the content from which the page was opened holds that acupoint.</summary>
    private static string PlaceInView(SearchResDefinition result) =>
        result.ResType == "acu_single" && SceneManagement.instance.getCurrentScene() is SearchScene { KevrNoun: { } noun }
            ? SearchJumpSceneDefined.GetInstance().JumpAcuSceneJudgment(noun.nounNo, result.ResNo)
            : "";

    /// <summary>What the next scene is to select.</summary>
    private static void SendAhead(SearchResDefinition result, string place)
    {
        SceneManagement stack = SceneManagement.instance;
        if (result.ResType == "acu_single")
        {
            stack.SendParaToNextScene("searchAcu", string.IsNullOrWhiteSpace(place) ? $"{result.AppId},{result.ResNo}" : place);
        }
        else if (result.ResType is "model_single" or "lcjp")
        {
            stack.SendParaToNextScene("searchModel", result);
        }
    }

    private static void OpenContent(string number, string kind)
    {
        if (number.Length > 0)
        {
            // A page stays below, as the way back leads there; the search itself and another model make way.
            bool makesWay = SceneManagement.instance.getCurrentScene() is SearchScene or { modelViewList.Count: > 0 };
            EngineMessageManager.Instance.changeSubmodel(
                number, makesWay ? AddScentType.ReplaceCurrent : AddScentType.Overlay, PPTRkeyMode.CopyPTT);
        }
        else
        {
            UIManager.ShowAlertModule(
                UIManager.IsHorizontal, "当前类型的搜索结果有问题：" + kind, "提示", "确认", "取消", null, null);
        }
    }

    private static void ShowWaiting() =>
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, 0, LOAD_STATE.NULL, false, "");
}
