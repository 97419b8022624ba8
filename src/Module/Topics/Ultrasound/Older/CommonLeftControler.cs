using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Behind the left panel of the older ultrasound view, and the way home from all older topic panels.</summary>
public sealed class CommonLeftControler
{
    private const float LeavingSeconds = 0.5f;

    public static CommonLeftControler Instance => World.Current.Single<CommonLeftControler>();

    /// <summary>Asks the left panel to refresh.</summary>
    public event Action? OnRefreshUI;

    /// <summary>A probe was tapped on the model.</summary>
    public event Action<JGCSTanTouDefinition>? EventTanTouAction;

    /// <summary>1 while a joint is open in the left panel.</summary>
    public int btnType { get; set; }

    /// <summary>The next place was chosen on the model, which then needs no word of it.</summary>
    public bool isModelClick { get; set; }

    public int musleindex { get; set; }

    /// <summary>The muscles of the open joint.</summary>
    public List<JGCSMuscleDefinition> listdef { get; private set; } = [];

    public bool isOpenMuslePanel { get; set; }

    /// <summary>The left panel was just opened and still has to lay out its muscles.</summary>
    public bool isJGCSInit { get; set; }

    /// <summary>Runs with the next way home, once.</summary>
    public Action? ExtralHomeClickAction { get; set; }

    public string CommonLeftPanel => UIManager.IsHorizontal ? "CommonLeftPanelH" : "CommonLeftPanelV";

    public bool isBrefBtnShow => btnType == 1;

    public bool isJGImageBtnShow => btnType == 1;

    public bool isPositionBtnShow => btnType == 1;

    /// <summary>The host's home button while one of the older topics is open.</summary>
    public static void GoHomeFromOlderTopic()
    {
        if (PublicData.instance.kevrNoun?.sceneType is "CirculatorySystem" or "CranialNerve" or "NerveConduction")
        {
            Instance.OnHomeClicked(null, true);
        }
    }

    public List<UIDropdown.OptionData> GetMuscleList(JGCSDefinition? joint)
    {
        if (JGCSMuscleDef.GetInstance().GetListMuscle(joint) is not { } muscles)
        {
            kelto_log.error_log("JGCSMuscleDefinition  is null");
            listdef = [];
            return [];
        }

        muscles.Sort(SortInOrderbyId);
        listdef = muscles;
        return [.. muscles.Select(muscle => new UIDropdown.OptionData(muscle.jg_muscle_ch_name))];
    }

    public int SortInOrderbyId(JGCSMuscleDefinition a, JGCSMuscleDefinition b) => a.id.CompareTo(b.id);

    public JGCSMuscleDefinition? OnMusleSelect(int i) => listdef.ElementAtOrDefault(i);

    /// <summary>The second anatomy edition's host has a page of joints.</summary>
    public void OpenJoinPanel()
    {
        if (InitConfigHandler._currApp == EditionIds.Molk)
        {
            EngineMessageManager.SendMessageToRN("guanjie", null, "");
        }
    }

    public void BordcastTanTouMessage(JGCSTanTouDefinition info) => EventTanTouAction?.Invoke(info);

    public void OnPosClicked() => OpenVideo(
        JGCSControler.Instance.jGCSTanToudef?.def?.jg_location_video_url, JGCSControler.Instance.jGCSTanToudef?.def?.name ?? "");

    public void OpenVideo(string? url, string title = "")
    {
        if (!string.IsNullOrEmpty(url))
        {
            PanelScenes.PlayVideo(title, url);
        }
    }

    /// <summary>Leaves the topic, after a question if wanted. Nothing changes before a yes.</summary>
    public void OnHomeClicked(Action? action, bool isShowTip)
    {
        if (isShowTip)
        {
            UIManager.ShowAlertModule(Leave, static () => { });
        }
        else
        {
            Leave();
        }

        void Leave()
        {
            btnType = 0;
            SendMessage();
            action?.Invoke();
            Action? extra = ExtralHomeClickAction;
            ExtralHomeClickAction = null;
            extra?.Invoke();
        }
    }

    public void SendMessage()
    {
        if (PublicData.instance.kevrNoun?.sceneType == "JGCS")
        {
            ExitScene();
        }
        else
        {
            Tick.AddTimeoutInvoke(ExitScene, LeavingSeconds);
        }

        OlderView.Current.Leave();
    }

    public void ExitScene()
    {
        JGCSControler.Instance.HideAll();
        SystemManager.DispatchGameHome();
    }

    public void RefreshUI() => OnRefreshUI?.Invoke();
}
