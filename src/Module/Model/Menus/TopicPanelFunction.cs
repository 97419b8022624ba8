namespace Kelto.Module;

/// <summary>Hands everything that it hears on to its topic's panel: the view, the command and what came with it.</summary>
public abstract class TopicPanelFunction<TPanel>(BaseModelView view, FunctionID fid, bool active)
    : PanelHostFunction<TPanel>(view, fid, active)
    where TPanel : BasePanel
{
    /// <summary>What the panel gets at the start.</summary>
    protected virtual object? Beginning => null;

    /// <summary>The panel tells about something that was tapped or chosen. The back key lets it go before it leaves the scene.</summary>
    protected virtual bool IsTelling => false;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        GetScene().TakeBackKeyWhile(
            "told" + IndexNo, () => IsTelling, () => SendMessageInModelView(FunctionID.All, SceneMessageCMD.CancelSelect, null));
    }

    public override void WaitForUIInstanceAndDataLoad() => Tell(SceneMessageCMD.Init, Beginning);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        Tell(cmd, para);
    }

    private void Tell(SceneMessageCMD cmd, object? para) =>
        currentUiPanelProxy?.UniversalPanel?.InitData(new object?[] { ModelView, cmd, para });
}
