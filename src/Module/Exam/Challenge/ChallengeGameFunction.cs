/*
 * Connects the anatomy model with the panel of a running challenge level. Scene messages arrive in
 * ReceiveMessage, which passes picks to PickedStructure and then notifies the panel; the public
 * methods mark, judge, hide and name structures through the same object. The constructor also
 * publishes the level in ChallengeGameControler. UiInstance creates the panel's proxy and
 * WaitForUIInstanceAndDataLoad gives the panel its data; while there is no panel, notices to it
 * are dropped.
 */
namespace Kelto.Module;

/// <summary>Stands between the game's panel and the model: what is picked, what a question hides, what is judged.</summary>
public sealed class ChallengeGameFunction : BaseModelFunction
{
    private readonly PickedStructure structures;
    private UIPanelProxy? currentUIPanelProxy;

    public ChallengeGameFunction(AnatomyModelView modelView, FunctionID fid, GameDataJson gameDataJson, bool defaultEventActive)
        : base(modelView, fid, defaultEventActive)
    {
        GameDataJson = gameDataJson;
        ChallengeGameControler.Instance.info = gameDataJson;
        // A level of type "BZ" gets the signs; any other type, or a level without a stage, gets
        // the structures.
        structures = PickedStructure.Of(
            modelView, gameDataJson.challengeTollgate?.modelType == "BZ" ? "ALL_BONE_SIGN" : "ALL_BONE_STRUCTRURE");
    }

    public GameDataJson GameDataJson { get; }

    /// <summary>The part that is picked now; empty for none.</summary>
    public string boneName => structures.Name;

    private ChallengeGamePanel? Panel => currentUIPanelProxy?.GetPanel() as ChallengeGamePanel;

    public override void UiInstance(bool isHorizontal) => currentUIPanelProxy =
        UiManager.CreateUComponentAgent<ChallengeGamePanel>(this, null, EventActive, UIDisplayArea.Left);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        currentUIPanelProxy?.UniversalPanel?.InitData(this);
    }

    /// <summary>
    /// Offers a step only while the panel is at rest. The old panel is captured now, but Panel is
    /// read again when the step runs, so a panel made in between goes on from the old one.
    /// </summary>
    public override Action? PrepareNewForm() =>
        Panel is { IsAtRest: true } before ? () => Panel?.GoOn(this, before) : null;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // A cancel and a selection message without data both clear the pick, which is an empty
            // name.
            case SceneMessageCMD.CancelSelect:
            case SceneMessageCMD.SingleSelectModelRMUpdate when para is null:
                Pick("");
                break;
            // Matches only a list of exactly one name; with none or several no case applies, and
            // the pick stays as it was.
            case SceneMessageCMD.SingleSelectModelRMUpdate when para is SelectionInformation { SelectionModelNameList: [var only] }:
                Pick(only);
                break;
            // These messages carry text; anything else counts as an empty string.
            case SceneMessageCMD.BzJgSelect or SceneMessageCMD.CldSelect:
                structures.Take(para as string ?? "");
                Panel?.NewSelectMode();
                break;
        }
    }

    /// <summary>Marks a structure as if it had been picked.</summary>
    public void SelectHighModel(string name)
    {
        // The earlier pick is dropped before the new mark is set. Unlike Pick, this sends the
        // panel no notice.
        structures.Drop();
        structures.Choose(name);
    }

    public void CancelModelSelect() => structures.Drop();

    public bool IsRight(string name, string correct) => structures.IsRight(name, correct);

    public string ChineseName(string name) => structures.ChineseName(name) ?? "";

    public void StandNear(string name) => structures.StandNear(name);

    /// <summary>Brings the model back to where the level began.</summary>
    public void ResetView()
    {
        CancelModelSelect();
        structures.ResetView();
    }

    public void HideModels(string? modelNames) => structures.Hide(modelNames);

    public void RecoveryHideModels() => structures.Hide(null);

    /// <summary>The game is over: what is hidden stays so until the scene goes.</summary>
    public void Exitgame() => structures.LeaveHidden();

    public void Leave() => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    private void Pick(string name)
    {
        structures.Pick(name);
        // The notice follows the pick, so that a panel reading boneName finds the new one.
        Panel?.NewSelectMode();
    }
}
