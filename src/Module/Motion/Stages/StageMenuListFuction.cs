/*
 * Ties a StageList to the messages of the view and to the scenes of single motions. UiInstance
 * builds the panel and a new StageList; touches come back through OnStageClick, which tells the
 * other functions and has the view play the stage, or through LoadNewScene, which hands data over
 * and opens the motion. Two controllers of the page rule what is seen: one for the drawer, one for
 * the sheet. The orientation given to UiInstance decides whether the drawer takes part in the
 * sharing of the screen's centre.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The stages of a movement with their motions. A touched stage plays alone until it is touched again; a motion opens in a scene of
/// its own. In portrait the list is a drawer in the middle of the screen.
/// </summary>
public class StageMenuListFuction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active), IChoosesFound
{
    private const string Drawer = "playTransition";

    /// <summary>In a wide window the sheet of the selected part takes the list's place.</summary>
    private const string Sheet = "sheet";

    private readonly KeltoAnimRelationDefinition? dzfxData = (view as PhasesAnimationModelView)?.GetRelationDefinition();
    private StageList? stages;
    /// <summary>
    /// Kept from UiInstance, because later messages and drawer changes depend on the form.
    /// </summary>
    private bool isHorizontal;

    /// <summary>The sheet names it then, and the title the whole movement.</summary>
    private bool isStageChosen;

    protected virtual string PackageName => "AnimLeftMenu";

    protected UIGcomponentAgent _currentGcomponent { get; private set; } = null!;

    private PhasesAnimationModelView? Motion => ModelView as PhasesAnimationModelView;

    private UiComponent Page => _currentGcomponent.TargetPanel;

    private UiController SwitchControl => Page.GetController(Drawer)!;

    public override void UiInstance(bool isHorizontal)
    {
        // Set before the handlers are tied, since SetOccupyScreenCenterState and CloseList read
        // it.
        this.isHorizontal = isHorizontal;
        _currentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "LeftTreeMenuH2" : "LeftTreeMenuV2", true, UIDisplayArea.Left, 10, AnchorPoint.Null);
        // Index 0 is the closed drawer, any other an open one.
        SwitchControl.OnChanged.Set(() => SetOccupyScreenCenterState(SwitchControl.SelectedIndex != 0));
        var list = (UiList)Page.GetChild("list")!;
        stages = new StageList(isHorizontal, OnStageClick, LoadNewScene);
        // The height is read before the list is filled, so the room the layout gives it becomes
        // the upper limit for its content.
        stages.CreateStageList(list, Motion?.GetPhasesInfo() ?? [], list.Height);
        Page.Write("name", dzfxData?.AmChName);
        // The title begins with the whole movement's name; in portrait, progress messages replace
        // it with the stage being played.
        ShowAnimName(dzfxData?.AmChName ?? "");
        _currentGcomponent.ChangeColor();
    }

    /// <summary>The same stage is marked. Only the drawer of an upright window can be closed, and begins so.</summary>
    public override Action? PrepareNewForm()
    {
        // Read now, because UiInstance replaces the StageList and its marks. The returned action
        // reads the field again and so marks the row in the new list.
        string? chosen = stages?.Chosen;
        return () =>
        {
            stages!.Mark(chosen);
            FreeScreenCenter(this);
        };
    }

    public override void UiDisplay(bool visible) => _currentGcomponent?.SetShown(visible);

    public override void FreeScreenCenterBySystem()
    {
        base.FreeScreenCenterBySystem();
        CloseList();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // Puts the list back in the sheet's place; the drawer closes only in portrait.
            case SceneMessageCMD.CancelSelect:
                Page.SetControllerIndex(Sheet, 0);
                CloseList();
                break;
            case SceneMessageCMD.UnChooseAnimationStage:
                isStageChosen = false;
                // Mark changes the rows without calling onStageClick, so receiving this message
                // does not send it again.
                stages?.Mark(null);
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate:
                // A selected part brings the sheet forward, null brings the list back; the drawer
                // goes to its closed index in both cases.
                Page.SetControllerIndex(Sheet, para is null ? 0 : 1);
                SwitchControl.SelectedIndex = 0;
                break;
            // An empty stage name does not match, so between two stages the title keeps the last
            // name instead of going blank. While one stage is chosen the title shows the whole
            // movement.
            case SceneMessageCMD.AnimationProgress when !isHorizontal && (para as string)?.Split('#') is [_, { Length: > 0 } stage]:
                ShowAnimName(isStageChosen ? dzfxData?.AmChName ?? "" : stage);
                break;
        }
    }

    /// <summary>
    /// False when no row has that number, and also before UiInstance has made the list.
    /// </summary>
    public bool Touch(string found) => stages?.Touch(found) == true;

    protected virtual void ShowAnimName(string name) => Page.Write("title", name);

    /// <summary>Takes the row's motion along.</summary>
    protected virtual void OpenMotion(GListItemData motion) => Motion?.IntoMotionDetailScene(motion.RelationDefinition);

    private void OnStageClick(GListItemData stage)
    {
        // Set before the message goes out, because progress reported from then on picks the title
        // by it.
        isStageChosen = stage.OnChoose;
        SendMessageInModelView(
            FunctionID.All, stage.OnChoose ? SceneMessageCMD.ChooseAnimationStage : SceneMessageCMD.UnChooseAnimationStage, stage.noun);
        // Only a choice starts playback here. When a stage is released, the message makes
        // StageAnimFuntion call ResetPlay, which plays the whole again.
        if (stage.OnChoose)
        {
            Motion?.ChangeStage(stage.RelationDefinition);
        }
    }

    private void LoadNewScene(GListItemData motion)
    {
        // Handed over before OpenMotion, so that the values are there when the next scene is made.
        SceneManagement.instance.SendParaToNextScene("ShowMessageWithName", motion.noun);
        SceneManagement.instance.SendParaToNextScene("ShowCHName", motion.ShowName);
        SceneManagement.instance.SendParaToNextScene("RelationDefinition", motion.RelationDefinition);
        OpenMotion(motion);
    }

    private void CloseList()
    {
        if (!isHorizontal)
        {
            // Limited to portrait: in a wide window the list has no drawer to close.
            SwitchControl.SelectedIndex = 0;
        }
    }

    private void SetOccupyScreenCenterState(bool isOpen)
    {
        if (isHorizontal)
        {
            return;
        }

        // The title gives way while the drawer is open and returns when it closes. The screen's
        // centre is claimed and released along with it; a wide window does neither.
        Page.Show("title", !isOpen);
        if (isOpen)
        {
            OccupyScreenCenter(this);
        }
        else
        {
            FreeScreenCenter(this);
        }
    }
}
