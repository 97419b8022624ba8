namespace Kelto.Module;

/// <summary>Stands between the game's panel and the model: what is picked, what a question hides, what is judged.</summary>
public sealed class ChallengeGameFunction : BaseModelFunction
{
    private readonly AnatomyModelView view;
    private readonly PickedStructure structures;
    private string[] _oldHideModelList = [];
    private UIPanelProxy? currentUIPanelProxy;

    public ChallengeGameFunction(AnatomyModelView modelView, FunctionID fid, GameDataJson gameDataJson, bool defaultEventActive)
        : base(modelView, fid, defaultEventActive)
    {
        view = modelView;
        GameDataJson = gameDataJson;
        ChallengeGameControler.Instance.info = gameDataJson;
        structures = PickedStructure.Of(
            modelView, gameDataJson.challengeTollgate?.modelType == "BZ" ? "ALL_BONE_SIGN" : "ALL_BONE_STRUCTRURE");
    }

    public GameDataJson GameDataJson { get; }

    /// <summary>The part that is picked now; empty for none.</summary>
    public string boneName { get; private set; } = "";

    private ChallengeGamePanel? Panel => currentUIPanelProxy?.GetPanel() as ChallengeGamePanel;

    public override void UiInstance(bool isHorizontal) => currentUIPanelProxy =
        UiManager.CreateUComponentAgent<ChallengeGamePanel>(this, null, EventActive, UIDisplayArea.Left);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        currentUIPanelProxy?.UniversalPanel?.InitData(this);
    }

    public override Action? PrepareNewForm() =>
        Panel is { IsAtRest: true } before ? () => Panel?.GoOn(this, before) : null;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
            case SceneMessageCMD.SingleSelectModelRMUpdate when para is null:
                Pick("");
                break;
            case SceneMessageCMD.SingleSelectModelRMUpdate when para is SelectionInformation { SelectionModelNameList: [var only] }:
                Pick(only);
                break;
            case SceneMessageCMD.BzJgSelect or SceneMessageCMD.CldSelect:
                boneName = para as string ?? ""; // the view has marked it
                Panel?.NewSelectMode();
                break;
        }
    }

    /// <summary>Marks a structure as if it had been picked.</summary>
    public void SelectHighModel(string name)
    {
        CancelModelSelect();
        structures.Mark(name);
        boneName = name;
    }

    public void CancelModelSelect()
    {
        if (boneName.Length > 0)
        {
            structures.Unmark(boneName);
        }

        boneName = "";
        structures.Clear();
    }

    public bool IsRight(string name, string correct) => structures.IsRight(name, correct);

    public string ChineseName(string name) => structures.ChineseName(name) ?? "";

    public void StandNear(string name) => structures.StandNear(name);

    /// <summary>Brings the model back to where the level began.</summary>
    public void ResetView()
    {
        CancelModelSelect();
        structures.ResetView();
    }

    public void HideModels(string? modelNames)
    {
        if (!StringUtils.isNull(modelNames))
        {
            _oldHideModelList = [.. modelNames!.Split(',').Reverse().Select(structures.ToHide)];
            view.SetModelsVisible(_oldHideModelList, false);
        }
    }

    public void RecoveryHideModels()
    {
        view.SetModelsVisible(_oldHideModelList, true);
        _oldHideModelList = [];
    }

    /// <summary>The game is over: what is hidden stays so until the scene goes.</summary>
    public void Exitgame() => _oldHideModelList = [];

    public void Leave() => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    private void Pick(string name)
    {
        if (name != boneName && boneName.Length > 0)
        {
            structures.Unmark(boneName);
        }

        boneName = name;
        Panel?.NewSelectMode();
    }
}
