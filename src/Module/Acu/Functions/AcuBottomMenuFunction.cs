/*
 * Turns scene messages into what the bottom bar shows, hides or restores. UiInstance makes the
 * panel's agent, and WaitForUIInstanceAndDataLoad then fetches the finished panel through
 * TakePanel, so bottomPanel stays null in between and calls on it are skipped. ReceiveMessage does
 * the routing: picks show the bar, other messages are passed on or change what is remembered.
 * SaveMenuStates and RestoreMenuStates carry a pick across a change of form, which PrepareNewForm
 * arranges.
 */
namespace Kelto.Module;

/// <summary>The bar of what was picked. It shares its display area with the information panel: what shows last covers the other.</summary>
public sealed class AcuBottomMenuFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelMenuFunction(view, fid, active)
{
    private AcuPanel panel = null!;
    private CanvasPEWABottom? bottomPanel;
    private bool isHorizontal;
    /// <summary>
    /// Set by AcuSelectModelRMUpdate and cleared by a pick or by the cancel that uses it. Only
    /// while it is set does CancelSelect hide the landscape bar.
    /// </summary>
    private bool isChooseAcuModel;

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        panel = new AcuPanel(this, UiManager.CreateUComponentAgent<CanvasPEWABottom>(
            this, null, false, isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Bottom, -1));
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        TakePanel();
        SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.Close, null);
    }

    /// <summary>A cross-section stays as it is.</summary>
    public override Action? PrepareNewForm()
    {
        // A null result tells the caller that there is nothing to rebuild. With no panel taken yet
        // the comparison is false and the normal path runs.
        if (bottomPanel?.pEWABottomManager.PouMianContent.active == true)
        {
            return null;
        }

        // Taken now, because the returned action runs when the panel has been replaced. A hidden
        // bar yields null and so stays hidden.
        RecordMenuStateData? shown = panel.Proxy.isView ? SaveMenuStates() : null;
        return () =>
        {
            // TakePanel does nothing while a panel is held, so the old one must be dropped first.
            bottomPanel = null;
            TakePanel();
            // Stays set for the whole restore and is cleared as the last step below, after either
            // branch.
            bottomPanel?.pEWABottomManager.IsTurning = true;
            // A null record, or one whose command is Close, means that nothing was picked, and the
            // area is hidden instead.
            if (shown is { Data: RecordMenuData { cmd: not SceneMessageCMD.Close } })
            {
                panel.ShowInArea(ModelView, SceneMessageCMD.RefreshUIStatus, null); // the panel learns of its view
                RestoreMenuStates(shown);
            }
            else
            {
                panel.HideInArea();
            }

            bottomPanel?.pEWABottomManager.IsTurning = false;
        };
    }

    /// <summary>Without its points the content still needs its name and the way out.</summary>
    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        if (ModelView is ACUModelView { acuData: null })
        {
            SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.AcuSelectModelRMUpdate, null);
        }
    }

    public override void UiDisplay(bool visible) => panel.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            // Acts only in landscape after AcuSelectModelRMUpdate. In other situations a cancel
            // matches no case and changes nothing.
            case SceneMessageCMD.CancelSelect when isHorizontal && isChooseAcuModel:
                isChooseAcuModel = false;
                panel.HideInArea();
                break;
            case SceneMessageCMD.UnDo or SceneMessageCMD.ReDo or SceneMessageCMD.AcuLineSelect or SceneMessageCMD.AcuQiuSelect
                or SceneMessageCMD.AcuPaiSelect or SceneMessageCMD.AcuOutAnim or SceneMessageCMD.GDFCSelect
                or SceneMessageCMD.AcuBJDSelect or SceneMessageCMD.SetNeiBuXunXing:
                isChooseAcuModel = false;
                panel.ShowInArea(ModelView, cmd, para);
                break;
            // Must stand before the unguarded Reset: landscape hides the bar, portrait falls to
            // the next case and shows it.
            case SceneMessageCMD.Reset when isHorizontal:
                panel.HideInArea();
                break;
            case SceneMessageCMD.Reset:
                panel.ShowInArea(ModelView, cmd, para);
                break;
            // A parameter that is neither a JSON object nor the text of one reads as null, and the
            // message is ignored.
            case SceneMessageCMD.SetAcu3DRightMenuState when AcuMenuState.Read(para) is { } menus:
                FollowMenus(menus, para);
                break;
            case SceneMessageCMD.Init:
                bottomPanel?.pEWABottomManager.currSence = "firstPage";
                // Close is the command that RestoreMenuStates takes for "nothing picked".
                bottomPanel?.Remember(SceneMessageCMD.Close, null);
                SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.AcuSelectModelRMUpdate, null);
                break;
            case SceneMessageCMD.AcuSelectModelRMUpdate:
                isChooseAcuModel = true;
                SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.AcuSelectModelRMUpdate, para);
                break;
            case SceneMessageCMD.ReactNativeMessage when para is RnEngineMessage message:
                // The key counts only while the scene runs, but the panel is told of the message
                // in either case.
                if (message.MessageType == SceneReactMessage.JlClickShouYe && GetScene().GetSceneState() == KeltoSceneState.Run)
                {
                    GoBack();
                }

                panel.Tell(ModelView, cmd, para);
                break;
            case SceneMessageCMD.OpenTeach or SceneMessageCMD.CloseTeach or SceneMessageCMD.ChangeInfoFontSize:
                panel.Tell(ModelView, cmd, para);
                break;
            case SceneMessageCMD.SetCameraOcclusion:
                panel.Proxy.GoBehindPages();
                break;
            case SceneMessageCMD.RestoreCameraOcclusion:
                panel.Proxy.ComeBeforePages();
                break;
        }
    }

    /// <summary>The bar has steps of its own. Until it knows where it stands, the key leaves the scene.</summary>
    private void GoBack()
    {
        if (bottomPanel?.pEWABottomManager is { currSence: not "" } bar)
        {
            bar.clickBack();
        }
        else
        {
            SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
        }
    }

    public override RecordMenuStateData? SaveMenuStates() => bottomPanel?.SaveMenuStates();

    public override void RestoreMenuStates(RecordMenuStateData record)
    {
        // Nothing was picked, so the message panel is told and the method returns before the bar
        // is shown.
        if (record.Data is RecordMenuData { cmd: SceneMessageCMD.Close })
        {
            bottomPanel?.Remember(SceneMessageCMD.Close, null);
            SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.AcuSelectModelRMUpdate, null);
            return;
        }

        // The area is shown first, and the record then fills the panel in it.
        panel.ShowInArea(null);
        bottomPanel?.RestoreMenuStates(record);
    }

    private void TakePanel()
    {
        // Can be called repeatedly: it does nothing once a panel is held, and leaves the field
        // null if the agent has none yet. PrepareNewForm relies on this after clearing the field.
        if (bottomPanel is null && panel.Proxy.GetBasePanel(panel.Proxy.name) is CanvasPEWABottom made)
        {
            bottomPanel = made;
            // The panel must contain a child named Sheet, or this line throws.
            UiManager.SetBottomAdapter(made.Object.Find("Sheet")!.Place);
            if (GetScene().tempNoun?.sceneType == "ACUCutAnatomy")
            {
                made.pEWABottomManager.InitFilterList(["进针动画", "Simulated"]);
            }
        }
    }

    private void FollowMenus(AcuMenuState menus, object? para)
    {
        // The first look wins: with initShow and state both true the bar is shown and the inner
        // course is not closed here. With both false nothing happens.
        if (menus.initShow)
        {
            panel.ShowInArea(ModelView, SceneMessageCMD.SetAcu3DRightMenuState, para);
        }
        else if (menus.state)
        {
            bottomPanel?.CloseNeiBuxunxing();
        }
    }
}
