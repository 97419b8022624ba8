namespace Kelto.Module;

/// <summary>
/// The older framework: content without a scene class, shown while only the base is on the stack. Its controllers hear
/// of a new view through the two events.
/// </summary>
public sealed partial class OlderScenes(SceneManagement stack)
{
    /// <summary>Content that only the older framework has: a whole view like "MODELS".</summary>
    internal const string PlainView = "OLD_VIEW";

    private static readonly HashSet<string> mainTypes =
    [
        "NerveConduction", "YOGA_ANIMATION", "CFD", "CLD", "ACU", "GJYD", "ALL_START_STOP", "ALL_BONE_Form",
        "CirculatorySystem", "CranialNerve", "PSJ", "ALL_BONE_STRUCTRURE", "DZFX", "TEXTBOOK_MODELS", "ALL_BONE_SIGN",
        "MODELS", "JGCS", "KAYA", PlainView,
    ];

    private static readonly HashSet<string> subTypes =
    [
        "BONE_STRUCTRURE", "START_STOP", "MUSCLE_ANIMATION", "GUPEN_ANIMATION", "GUANJIE_ANIMATION", "JGCS_ANIMATION",
        "BONE_SIGN", "BONE_Form",
    ];

    /// <summary>Their controllers tell by themselves that the content is shown.</summary>
    private static readonly HashSet<string> typesWithOwnTitle =
    [
        "CFD", "KAYA", "CirculatorySystem", "CranialNerve", "NerveConduction", "MUSCLE_ANIMATION", "YOGA_ANIMATION",
        "GUPEN_ANIMATION",
    ];

    /// <summary>A view's models are in: its scene type, and a callback for its end.</summary>
    public event Action<string, Action>? OnInitSubmodel;

    /// <summary>The same with the content's number.</summary>
    public event Action<string, string>? OnInitMoudleController;

    /// <summary>What is shown goes, and this scene type follows; each controller knows whether that ends it.</summary>
    public event Action<string>? OldSceneExits;

    /// <summary>The host goes back out of a detail of this scene type.</summary>
    public event Action<string>? DetailEnds;

    public KeltoScene? CurrentMainScene { get; private set; }

    /// <summary>A detail within the main scene.</summary>
    public KeltoScene? CurrentSubScene { get; private set; }

    public KeltoScene? CurrentThirdSubScene { get; private set; }

    public bool IsAutoSelectRotateCenterEnabled => CurrentSubScene is null && CurrentThirdSubScene is null;

    public kevr_noun? OldSceneExitAndSetNewSceneType(string noun)
    {
        if (stack.GetNounDBData(noun) is not { } row)
        {
            kelto_log.error_log("not found  noun : " + noun);
            return null;
        }

        kelto_log.kelto_write_log("切换的场景类型======" + row.sceneType);
        ExitOLdScene(row.sceneType);
        SetSceneType(row);
        return row;
    }

    public void ExitOLdScene(string newSceneType)
    {
        string type = CurrentMainScene?.SceneType ?? "";
        kelto_log.kelto_write_log(
            type.Length == 0 ? "清除上一次场景的数据时，主场景为空;或者首次加载" : "主场景=====" + type);
        OldSceneExits?.Invoke(newSceneType);
        if (type == "MODELS")
        {
            UIFunction.instance?.CloseQuickHide();
        }

        ModelControll.instance?.ResetHideOther();
    }

    /// <summary>The app goes home. Content whose row can't be read any more is left as it is.</summary>
    public void ExitOldSceneOnHomeBack()
    {
        if (PublicData.instance.kevrNoun is { nounNo: not "GJYD0001" } noun && stack.GetNounDBData(noun.nounNo) is { } row)
        {
            kelto_log.kelto_write_log($"退出旧的场景类型======{row.sceneType}====编号==={row.nounNo}");
            ExitOLdScene(row.sceneType);
        }
    }

    /// <summary>By number; textbooks and disease views are only known by their rows.</summary>
    public kevr_noun? SetSceneType(string noun)
    {
        if (stack.GetNounDBData(noun) is not { } row)
        {
            kelto_log.error_log("not found  noun : " + noun);
            return null;
        }

        if (row.sceneType is "CLD" or "TEXTBOOK_MODELS")
        {
            kelto_log.error_log("changeview scenetype error");
        }
        else
        {
            SetSceneType(row);
        }

        return row;
    }

    public void SetSceneType(kevr_noun row)
    {
        TouchController.root?.Place.LocalScale = System.Numerics.Vector3.One;
        kelto_log.kelto_write_log("noun type : " + row.sceneType);
        if (mainTypes.Contains(row.sceneType))
        {
            SetCurrentMainScene(row.nounNo, row.sceneType);
        }
        else if (subTypes.Contains(row.sceneType))
        {
            SetCurrentSubScene(row.nounNo, row.sceneType);
        }
        else
        {
            kelto_log.error_log("changeview scenetype error");
        }
    }

    public void SetCurrentMainScene(string name, string type)
    {
        CurrentMainScene = new KeltoScene(name, type);
        CurrentSubScene = null;
    }

    public void SetCurrentSubScene(string name, string type)
    {
        if (CurrentSubScene?.Secen_Noun == name && CurrentSubScene.SceneType == type)
        {
            kelto_log.error_log("重复 ，ChangeView 中已经进行过该场景以及类型的设置");
        }

        CurrentSubScene = new KeltoScene(name, type);
        UIFunction.instance?.ResetCursorMode();
    }

    public void SetCurrentThirdSubScene(string name, string type) => CurrentThirdSubScene = new KeltoScene(name, type);

    /// <summary>Back out of a detail to the main scene.</summary>
    public void LeaveDetail(KeltoScene detail)
    {
        DetailEnds?.Invoke(detail.SceneType);
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.backSubSceneComplete, detail.SceneType);
    }

    public void ClearCurrentMainScene() => CurrentMainScene = null;

    public void ClearCurrentSubScene() => CurrentSubScene = null;

    public void ClearCurrentThirdSubScene() => CurrentThirdSubScene = null;
}
