namespace Kelto.Module;

/// <summary>A bar of pens to draw a meridian's course freely, without a question. <see cref="AcuPracticeToolPanel._isXunxingPractice"/> brings it.</summary>
public sealed class AcuXunXingToolFunction(BaseModelView view, FunctionID fid, bool active) : PracticePanelHost<AcuXunXingToolPanel>(view, fid, active)
{
    private readonly bool _defaultEventActive = active;

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        UiDisplay(_defaultEventActive);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd is SceneMessageCMD.AcuXunXingToolOpen or SceneMessageCMD.AcuXunXingToolClose)
        {
            UiDisplay(cmd == SceneMessageCMD.AcuXunXingToolOpen);
        }
    }
}
