using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The stages of a movement at the left of a scene. A touch on one chooses it for the whole scene.
/// In the program <see cref="StageMenuListFuction"/> shows the stages.
/// </summary>
public sealed class LeftMenuListSceneFuction(BaseKeltoScene scene, FunctionID id, bool defaultEventActive) : BaseSceneFunction(scene, id, defaultEventActive)
{
    private const float Highest = 1000;

    /// <summary>Filled before the page is made.</summary>
    public List<KeltoAnimRelationDefinition> stageList { get; set; } = [];

    public override void UiInstance(bool isHorizontal)
    {
        _uiAgent = UiManager.CreateGcomponentAgent(
            this, "AnimLeftMenu", isHorizontal ? "LeftTreeMenuH" : "LeftTreeMenuV", true, UIDisplayArea.Null, 20, AnchorPoint.Null);
        new StageList(isHorizontal, Tell, static _ => { }).CreateStageList((UiList)_uiAgent.TargetPanel.GetChild("list")!, stageList, Highest);
        _uiAgent.ChangeColor();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Close:
                Close();
                break;
            case SceneMessageCMD.Open:
                Open();
                break;
        }
    }

    private void Tell(GListItemData stage) => SendMessageInScene(
        FunctionID.All, stage.OnChoose ? SceneMessageCMD.ChooseAnimationStage : SceneMessageCMD.UnChooseAnimationStage, stage.noun);
}
