namespace Kelto.Module;

/// <summary>Brings the panel of cross-sections to scenes whose bar has none.</summary>
public sealed class PouMianMenuFunction(BaseModelView view, FunctionID functionId, bool defaultEventActive)
    : PanelHostFunction<CanvasPEWAPouMian>(view, functionId, defaultEventActive)
{
    public override void UiInstance(bool isHorizontal) =>
        currentUiPanelProxy = UiManager.CreateUComponentAgent<CanvasPEWAPouMian>(this, null, false, UIDisplayArea.Center);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (currentUiPanelProxy is not { } panel)
        {
            return;
        }

        switch (cmd)
        {
            case SceneMessageCMD.ClosePouMian:
                panel.Hide(true, false, false);
                break;
            case SceneMessageCMD.ShowPouMian:
                UiManager.Show(panel, new object?[] { ModelView, cmd, para });
                break;
        }
    }
}
