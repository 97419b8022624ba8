/*
 * Opens and closes the cross-section panel in the centre of the page. UiInstance only makes the
 * panel; its values arrive with each ShowPouMian, and ClosePouMian hides it in its display area
 * again.
 */
namespace Kelto.Module;

/// <summary>Shows a cross-section where the bar of what was picked doesn't bring one.</summary>
public sealed class PouMianMenuFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private AcuPanel? panel;

    public override void UiInstance(bool isHorizontal) =>
        panel = new AcuPanel(this, UiManager.CreateUComponentAgent<CanvasPEWAPouMian>(this, null, false, UIDisplayArea.Center, -1));

    /// <summary>
    /// A closed panel gets an action that does nothing, since the next ShowPouMian brings new
    /// values anyway.
    /// </summary>
    public override Action? PrepareNewForm() => panel is { Proxy.isView: true } ? null : static () => { };

    public override void UiDisplay(bool visible) => panel?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ShowPouMian:
                panel?.ShowInArea(ModelView, cmd, para);
                break;
            case SceneMessageCMD.ClosePouMian:
                panel?.HideInArea();
                break;
        }
    }
}
