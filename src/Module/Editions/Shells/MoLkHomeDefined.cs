using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What the home of the second anatomy edition shows, and what its entries open.</summary>
public sealed class MoLkHomeDefined : SingletonBase<MoLkHomeDefined>
{
    private const string Acupuncture = "经络腧穴";
    private const string Entrapment = "神经卡压";
    private const string Ultrasound = "肌骨超声";
    private const string Trigger = "触发点";
    private const string Spine = "自由脊柱";
    private const string Movement = "运动解剖";

    private static readonly string[] acupointGroups = ["十二经脉", "全身穴位", "经外奇穴", "经络系统", "奇经八脉", "特定穴"];
    private static readonly string[] libraryTabs = ["解剖", "神经+", "微观", "动画"];
    private static readonly string[] filmTabs = ["肌肉动作", "触诊视频", "疾病视频", "手术视频"];

    /// <summary>The title of the module from which content was opened last.</summary>
    public string CurFyName { get; private set; } = "";

    public static void RequestHomeData(Action<string> done, Action<string> failed) => HttpTool.HttpGetWithHeaderToken(
        HttpUtility.AppendParams(
            "/corvalis/v4/app/homepagelayout/treeList",
            ("appVersion", NewNetInterface.Corvalis.appVersion),
            ("business", NetInterface.business),
            ("platform", Api.GetPlatform())),
        done, failed);

    /// <summary>Opens what an entry of the home, or a module that was searched for, stands for.</summary>
    public void HomeTabJumpUtil(JsonNode item)
    {
        string subscript = item.TextOf("subscript");
        switch (item.TextOf("type"))
        {
            case "zl":
                HandleZlJump(item);
                break;
            case "kevr":
                HandleKEVRJump(item);
                break;
            case "hj":
                HandleHjJump(item);
                break;
            case "zyrt":
                GotoView(Spine, subscript, "");
                break;
            case "model":
                HandleJpJump(item.TextOf("tip"), subscript);
                break;
        }
    }

    /// <summary>Treatment: a place of the home if there is one, else the content itself.</summary>
    public void HandleZlJump(JsonNode item)
    {
        string name = item.TextOf("modelName");
        if (acupointGroups.Contains(name))
        {
            OpenAcupoints(name, item);
            return;
        }

        switch (name)
        {
            case Entrapment:
                GotoView(Entrapment, "SJKY00001", "");
                break;
            case Ultrasound:
                LeaveForHome();
                if (!GotoPlace(Ultrasound))
                {
                    ModelMenuScene.Build(item);
                }

                break;
            case Trigger:
                GotoView(Trigger, "QUYU0000", "");
                break;
        }
    }

    /// <summary>Anatomy: a tab of the model library, or a content.</summary>
    public void HandleJpJump(string tip, string subscript)
    {
        if (tip is "scene" or "view")
        {
            GotoView("3D人体", subscript, "");
        }
        else if (tip == "tab")
        {
            string[] names = subscript.Split(',');
            ModelMenuScene.Build(new JsonObject
            {
                ["type"] = "3dbody",
                ["tabIndex"] = Math.Max(0, Array.IndexOf(libraryTabs, names[0])),
                ["subTabName"] = names.Length == 2 ? Math.Max(0, Array.IndexOf(filmTabs, names[1])) : 0,
            });
        }
    }

    /// <summary>Education of patients: exercises, or the models of a module.</summary>
    public void HandleHjJump(JsonNode item)
    {
        if (item.TextOf("subscript") is "hevo" or "sport")
        {
            SarnModelMenuScene.Build(item);
        }
        else
        {
            ModelMenuScene.Build(item);
        }
    }

    /// <summary>Anatomy of sports.</summary>
    public void HandleKEVRJump(JsonNode item)
    {
        string subscript = item.TextOf("subscript");
        switch (subscript)
        {
            case "ydxt" or "ydyl":
                ModelMenuScene.Build(item);
                break;
            case "yjjp":
                YogaMenuScene.Build(item);
                break;
            default:
                GotoView(subscript == "JZDH001" ? Spine : Movement, subscript, "");
                break;
        }
    }

    /// <summary>Plays the film if there is one, else opens the content.</summary>
    public void GotoView(string fyName, string appId, string videoUrl)
    {
        CurFyName = fyName;
        Launcher.GotoView(appId, StringUtils.isNull(videoUrl) ? "" : videoUrl);
    }

    /// <summary>Asks the page in front to leave, as its back button would.</summary>
    public void BackLastScene() => SceneManagement.instance.getCurrentScene()?.SendMessageInScene(
        FunctionID.All, FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null, false);

    /// <summary>Where no home stands that has the place, as in the care mode, the content opens over what the user sees.</summary>
    private void OpenAcupoints(string name, JsonNode item)
    {
        LeaveForHome();
        if (item.TextOf("tip") != "tab" || !GotoPlace("针灸学", name))
        {
            GotoView(Acupuncture, item.TextOf("subscript"), "");
        }
    }

    /// <summary>A page above the home would hide the place that the home goes to.</summary>
    private void LeaveForHome()
    {
        if (HomeRouteDefined.HomeRoute is not null)
        {
            BackLastScene();
        }
    }

    /// <summary>A place of the tab "治疗"; false when no home stands.</summary>
    private static bool GotoPlace(params ReadOnlySpan<string> names)
    {
        HomeRouteDefined.HandleHomeNavRouteByModelName(["首页", "治疗", .. names]);
        return HomeRouteDefined.HomeRoute is not null;
    }
}
