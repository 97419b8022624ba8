/*
 * Offers buttons for the position list, the plan list and the help. The first two log their use
 * and then send a message through the scene, on which CFDAreaFunction or CFDSchemeFunction shows
 * its list. The help goes out through SendMessageToRn instead and touches no other function of the
 * scene.
 */
namespace Kelto.Module;

/// <summary>The tools of the first trigger-point scene: the lists by area and by complaint, and the pens.</summary>
public class CFDLeftMenuFunction : TeachSubSceneFunction
{
    private const int Order = 10;

    public CFDLeftMenuFunction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active, Order)
    {
        menuType = TeachSubMenuType.Default;
        isShowSimpleBtn = true;
    }

    protected override string ComponentName => isHorizontal ? "CFD_L_H" : "CFD_L";

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        CurrentGcomponent!.AddEvent("position", PanelEventType.Onclick, ShowPosition);
        CurrentGcomponent.AddEvent("plan", PanelEventType.Onclick, ShowPlan);
        CurrentGcomponent.AddEvent("about", PanelEventType.Onclick, ShowAbout);
    }

    /// <summary>
    /// Left empty, so a message to this menu has no effect and is not passed to the base class.
    /// </summary>
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
    }

    public void ShowPosition() => Open(SceneMessageCMD.OpenPositon, "打开部位");

    public void ShowPlan() => Open(SceneMessageCMD.OpenPlan, "打开方案");

    public void ShowAbout() => EngineMessageManager.SendMessageToRn(SceneInnerMessage.showHelp, "");

    private void Open(SceneMessageCMD list, string use)
    {
        // Only the log needs the noun; without one the list is still opened.
        if (GetScene().tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog(noun.sceneType, $"{noun.nounName}-{use}", noun.nounNo, "");
        }

        // The receiving lists hand this true to UiDisplay.
        SendMessageInScene(FunctionID.All_Exclude_Myself, list, true);
    }
}
