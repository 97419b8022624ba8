/*
 * Loads the directory into a list and passes the chosen node to the detail page, coming back when
 * that page closes. The list is filled once, after the first build, and closing the panel leaves
 * the study mode.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The study mode's list of muscles and bones.</summary>
public class StudyModelDirectoryFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseProgressiveListV2Function(scene, fid, defaultEventActive)
{
    public override void UiInstance(bool isHorizontal)
    {
        // Set before the base class builds the panel.
        objName = "TitleList";
        base.UiInstance(isHorizontal);
        if (!IsTurning)
        {
            Guard.Follow(this, Fill());
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.CloseModelDetialPanel)
        {
            UiDisplay(true);
        }
    }

    /// <summary>Leaves the study mode.</summary>
    public override void ClosePanel()
    {
        base.ClosePanel();
        SendMessageInScene(FunctionID.ExitSceneFunction, SceneMessageCMD.ExitCurrentState, null);
    }

    public override void SelectConfirm()
    {
        // StudyLayerDefined puts the node into each item's data; without one there is no page to
        // open, so the list stays as it is.
        if (data is not StudyTreeNode node)
        {
            kelto_log.LogWarning("数据异常--请检查代码");
            return;
        }

        base.SelectConfirm();
        SendMessageInScene(FunctionID.StudyModelDetailFunction, SceneMessageCMD.OpenModelDetialPanel, node);
    }

    private async Task Fill()
    {
        // Loading may outlast the panel, so the list is checked only after the wait.
        if (await StudyLayerDefined.GetInstance().GetStudyLayerData() is { } root && MainList is { IsDisposed: false })
        {
            InitializeTitleList(root);
        }
    }
}
