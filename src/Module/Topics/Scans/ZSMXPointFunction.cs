/*
 * Reads the points from the template of the model, shows them in the panel and refreshes that
 * panel on each frame while active. Messages about occlusion move the panel itself; others are
 * passed into it.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Holds the panel with the numbered points of a scan, which follow the model as it turns.</summary>
public class ZSMXPointFunction(BaseModelView view, FunctionID fid, bool active) : PanelHostFunction<ZSMXPointUIPanel>(view, fid, active)
{
    private List<SceneObject> pointList = [];

    public override void WaitForUIInstanceAndDataLoad()
    {
        // Looked up only while the list is empty. Without a template or its component the list
        // stays empty.
        pointList = pointList.Count == 0 && FindTemplate()?.Get<SetZSBBpoint>() is { } points ? points.point : pointList;
        Panel?.Show(ModelView, pointList);
        Follow(EventActive);
    }

    public override void EventRegister(bool enable, bool changeActive) => Follow(EventActive && enable);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.SetCameraOcclusion)
        {
            currentUiPanelProxy?.GoBehindPages();
        }
        else if (cmd == SceneMessageCMD.RestoreCameraOcclusion)
        {
            currentUiPanelProxy?.ComeBeforePages();
        }
        else if (currentUiPanelProxy is { } proxy)
        {
            // Three elements in this order are what the panel's Init recognises as a message.
            UiManager.Show(proxy, new object?[] { ModelView, cmd, para });
        }
    }

    private void Follow(bool isOn)
    {
        // Removed first, so that repeated calls do not register Refresh twice.
        Tick.RemoveFrameInvoke(Refresh);
        if (isOn)
        {
            Tick.AddFrameInvoke(Refresh);
        }
    }

    private void Refresh() => Panel?.RefreshPoint();
}
