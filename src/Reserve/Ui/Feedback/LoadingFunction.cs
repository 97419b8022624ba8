/*
 * Creates a centred loading panel and reacts to SetLoadingActive messages, which both show or hide
 * it and hand it the progress item.
 */
namespace Kelto.Module;

/// <summary>Says over a view how far its scene has loaded.</summary>
public sealed class LoadingFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    private UIPanelProxy? panel;

    public override void UiInstance(bool isHorizontal) => panel = UiManager.CreateUComponentAgent(
        this, nameof(LoadingFunctionPanel), ModelView, EventActive, UIDisplayArea.Center);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // Other commands, and a payload that is not a LoadingMsgItem, are ignored.
        if (cmd == SceneMessageCMD.SetLoadingActive && para is LoadingMsgItem item)
        {
            // Runs for hiding as well, so the panel gets the item even when IsShow is false.
            UiDisplay(item.IsShow);
            panel?.GetPanel()?.Init(new object?[] { ModelView, cmd, item }, false);
        }
    }

    public override void UiDisplay(bool visible) => panel?.Display(visible);
}
