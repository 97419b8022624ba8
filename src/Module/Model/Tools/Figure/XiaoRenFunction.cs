/*
 * Creates the figure's panel in UiInstance and then drives it by scene messages: one pair shows
 * and hides it, another moves it behind and before the pages, and a rotation is handed on to it.
 * Until the panel exists, these messages do nothing to it.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Puts the picture of the orientation figure on the screen.</summary>
public sealed class XiaoRenFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private UIPanelProxy? currentUiPanelProxy;

    public override void UiInstance(bool isHorizontal)
    {
        currentUiPanelProxy = UiManager.CreateUComponentAgent<XiaoRenPanel>(this, null, EventActive, UIDisplayArea.Null);
        // The older figure is switched off once this one has its panel, so that the two don't
        // stand on the screen together.
        if (CameraSynchronization.instance?.little_model.Alive() is { } olderFigure)
        {
            olderFigure.IsOn = false;
        }
    }

    public override Action? PrepareNewForm() => static () => { };

    public override void UiDispose()
    {
    }

    public override void UiDisplay(bool visible)
    {
        if (visible)
        {
            currentUiPanelProxy?.Show(true, false, true, false);
        }
        else
        {
            currentUiPanelProxy?.Hide(true, false, false);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.OpenXiaoRen:
                UiDisplay(true);
                break;
            case SceneMessageCMD.CloseXiaoRen:
                UiDisplay(false);
                break;
            case SceneMessageCMD.SetCameraOcclusion:
                currentUiPanelProxy?.GoBehindPages();
                break;
            case SceneMessageCMD.RestoreCameraOcclusion:
                currentUiPanelProxy?.ComeBeforePages();
                break;
            // Command and value go as a pair. XiaoRenPanel.Init takes a view only from an array of
            // one, so a pair doesn't replace its modelView.
            case SceneMessageCMD.XiaoRenRotation when currentUiPanelProxy is { } panel:
                UiManager.Show(panel, new object?[] { cmd, para });
                break;
        }
    }
}
