/*
 * Fills and shows the list of acupoints for an ACUModelView and follows the scene's messages.
 * UiInstance makes the panel for three menu types only; WaitForUIInstanceAndDataLoad then fills it
 * and tells the search menu that the right menu is ready. After that ReceiveMessage hands commands
 * on to the panel or switches its visibility. With another menu type panel stays null, and the
 * calls through it do nothing.
 */
namespace Kelto.Module;

/// <summary>The list of acupoints, where the content is one meridian, region or train.</summary>
public sealed class AcuQiuMenuListFunction(
    BaseModelView view, FunctionID fid, AcuQiuMenuListType acuQiuMenuListType, bool active, bool isPPTMode)
    : BaseModelFunction(view, fid, active)
{
    private AcuPanel? panel;

    /// <summary>Kept for the recipes; lists look alike in courseware.</summary>
    public bool IsPPTMode { get; } = isPPTMode;

    private ACUModelView? AcuView => ModelView as ACUModelView;

    public override void UiInstance(bool isHorizontal)
    {
        if (AcuView?.GetMenuType() is ACUMenuType.Point or ACUMenuType.JL or ACUMenuType.AnatomyTrain)
        {
            panel = new AcuPanel(this, UiManager.CreateUComponentAgent<ACUQiuMenuListPanel>(this, null, false, UIDisplayArea.Right, -1));
        }
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        panel?.Show(ModelView, SceneMessageCMD.Init, acuQiuMenuListType);
        SendMessageInModelView(FunctionID.AcuSearchMenu, SceneMessageCMD.ACURightMenuInited, null);
    }

    /// <summary>
    /// Uses Tell and not Show, so a hidden list takes the new values without coming into view.
    /// </summary>
    public override Action? PrepareNewForm() => () =>
    {
        panel?.Tell(ModelView, SceneMessageCMD.Init, acuQiuMenuListType);
        panel?.Tell(ModelView, SceneMessageCMD.RefreshUIStatus, null);
    };

    public override void UiDisplay(bool visible) => panel?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.UnDo or SceneMessageCMD.ReDo or SceneMessageCMD.Reset:
                panel?.Show(ModelView, cmd, para);
                break;
            // The guard covers all three commands: with AnatomyFlag set, AcuQiuSelect matches no
            // case and the list stays as it is.
            case SceneMessageCMD.AcuQiuSelect or SceneMessageCMD.AcuPaiSelect or SceneMessageCMD.RefreshUIStatus when !IsAnatomy:
                panel?.Show(ModelView, cmd, para);
                break;
            // Only a state with initShow false counts here; its state is turned round, so true
            // hides the list and false shows it.
            case SceneMessageCMD.SetAcu3DRightMenuState when AcuMenuState.Read(para) is { initShow: false } menus:
                panel?.SetShown(!menus.state);
                break;
            case SceneMessageCMD.ShowPouMian:
                panel?.SetShown(false);
                break;
            case SceneMessageCMD.ClosePouMian when !IsAnatomy:
                panel?.SetShown(true);
                break;
        }
    }

    private bool IsAnatomy => AcuView is { AnatomyFlag: true };
}
