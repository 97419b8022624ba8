/*
 * Runs the message panel of the third level, where selecting or releasing a part changes nothing
 * here. Those messages end in an empty case, Reset brings the panel back to its starting state,
 * and the rest go to the base class.
 */
namespace Kelto.Module;

/// <summary>Only names the content and leads back.</summary>
public class KayaYxBuWeiModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : TopicMessageFunction(view, fid, active)
{
    protected override bool IsDeeper => true;

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        InitDetailMenu();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            // The empty case is needed: without it these messages would reach the base class
            // through default.
            case SceneMessageCMD.SingleSelectModelRMUpdate or SceneMessageCMD.SimpleSelectModelRMUpdate
                or SceneMessageCMD.AcuSelectModelRMUpdate or SceneMessageCMD.MediumSelectModelRMUpdate or SceneMessageCMD.CancelSelect:
                break;
            case SceneMessageCMD.Reset:
                setPanelActiveCtrlType(ShowPanelCtrlType.hide);
                Reset();
                InitDetailMenu();
                break;
            default:
                base.ReceiveMessage(source, cmd, para);
                break;
        }
    }

    protected override void SetBgHeight()
    {
    }
}
