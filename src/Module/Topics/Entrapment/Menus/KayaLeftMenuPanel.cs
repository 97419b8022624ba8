namespace Kelto.Module;

/// <summary>Shows and hides the skin over the points of a nerve.</summary>
public sealed class KayaLeftMenuPanel : SkinSwitchPanel
{
    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(cmd, para);
        if (cmd is SceneMessageCMD.Reset or SceneMessageCMD.Init || (cmd == SceneMessageCMD.KayaJieGou && para is true))
        {
            SetInitBtnStatus();
        }
    }

    protected override void Tell(SceneMessageCMD cmd, bool isShown) =>
        modelView?.SendMessageInModelView(FunctionID.LeftMenu, FunctionID.All_Exclude_Myself, cmd, isShown);

    /// <summary>The other two tiles belong to trigger points.</summary>
    private void SetInitBtnStatus()
    {
        muscle.IsShown = tengtongqu.IsShown = false;
        MarkSkin(false);
    }
}
