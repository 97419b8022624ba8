/*
 * Two functions of a model view that each own one panel and drive it by scene messages. UiInstance
 * creates the panel, ReceiveMessage shows or hides it, and UiDisplay sets its visibility directly.
 * Messages that arrive before UiInstance have no effect, because the panel is still null.
 */
namespace Kelto.Module;

/// <summary>Says over a view how far its scene has loaded.</summary>
public sealed class LoadingFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    private UIPanelProxy? panel;

    public override void Init()
    {
    }

    public override void UiInstance(bool isHorizontal) => panel = UiManager.CreateUComponentAgent(
        this, nameof(LoadingFunctionPanel), ModelView, EventActive, UIDisplayArea.Center);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.SetLoadingActive && para is LoadingMsgItem item)
        {
            panel?.SetVisible(item.IsShow);
            // The array has the order that LoadingFunctionPanel.Init unpacks: view, command, item.
            // It is sent even when the item hides the panel.
            panel?.resetData(new object?[] { ModelView, cmd, item }, true);
        }
    }

    public override void UiDisplay(bool visible) => panel?.SetVisible(visible);
}

/// <summary>Covers the model while a demonstration plays.</summary>
public sealed class MaskFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    private UIPanelProxy? panel;

    public override void Init()
    {
    }

    public override void UiInstance(bool isHorizontal) =>
        panel = UiManager.CreateUComponentAgent<MaskPanel>(this, null, false, UIDisplayArea.Right);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // AcuInAnim shows the cover and AcuOutAnim takes it away; other commands leave it as it
        // is.
        if (cmd is SceneMessageCMD.AcuInAnim or SceneMessageCMD.AcuOutAnim)
        {
            panel?.SetVisible(cmd == SceneMessageCMD.AcuInAnim);
        }
    }

    public override void UiDisplay(bool visible) => panel?.SetVisible(visible);
}
