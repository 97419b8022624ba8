using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the older ultrasound panels and models share: the chosen muscle and the open place of the probe.</summary>
public sealed class JGCSControler : BaseService
{
    public static JGCSControler Instance => World.Current.Single<JGCSControler>();

    /// <summary>Asks the list of joints to refresh.</summary>
    public event Action? OnRefreshUI;

    /// <summary>A joint's model is there; tells its content number.</summary>
    public event Action<string>? OnLoadModelComplete;

    /// <summary>The places of the muscle last asked for.</summary>
    public List<JGCSTanTouDefinition>? currListTanTou { get; private set; }

    public JGCSTanTouDefinition? jGCSTanToudef { get; set; }

    public JGCSMuscleDefinition? muscleDef { get; set; }

    /// <summary>The left panel shows a place of the probe rather than the muscles.</summary>
    public bool isTanTouShow { get; set; }

    /// <summary>Leaves without a question when it is set.</summary>
    public Action? DirectExitProductAction { get; set; }

    public string JGCSPanel => UIManager.IsHorizontal ? "JGCSPanelH" : "JGCSPanelV";

    public override void AddListener()
    {
    }

    public override void RemoveListener()
    {
    }

    public List<JGCSDefinition> GetJointInfos() => JGCSDefined.GetInstance().list;

    public void GetTantouList(JGCSMuscleDefinition? muscle) => currListTanTou = JGCSTantouDef.GetInstance().GetTantouByMusle(muscle);

    public List<UIDropdown.OptionData> GetTantouList()
    {
        GetTantouList(muscleDef);
        return [.. (currListTanTou ?? []).Select(place => new UIDropdown.OptionData(place.def?.name ?? ""))];
    }

    /// <summary>Opens the left panel for the content that the older view shows.</summary>
    public void OpenSingleJgcsNoun()
    {
        if (PublicData.instance.kevrNoun is { } noun)
        {
            var joint = new JGCSDefinition
            {
                nounNo = noun.nounNo, nounName = noun.nounName, sceneType = noun.sceneType, iconUrl = noun.cameraDistance,
            };
            UIManager.ShowModule(CommonLeftControler.Instance.CommonLeftPanel, new object?[] { 1, joint });
            EngineMessageManager.SendMessageToRn(FrameWorkMessage.ShowProgress, "");
        }
    }

    public void BordcastJGMuscleMessage(string nounNo) => OnLoadModelComplete?.Invoke(nounNo);

    public void RefreshUI() => OnRefreshUI?.Invoke();

    public void HideAll()
    {
        UIManager.HideModule(JGCSPanel, true);
        UIManager.HideModule(CommonLeftControler.Instance.CommonLeftPanel, true);
    }
}
