/*
 * Holds the proxy of a canvas panel, from its creation in UiInstance to showing and hiding it.
 * Panel asks the proxy anew at each use and is null while there is no proxy or its panel isn't a
 * TPanel, so classes below have to allow for that.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Gives a topic's canvas panel its place in the scene.</summary>
public abstract class PanelHostFunction<TPanel>(BaseModelView view, FunctionID fid, bool active)
    : BaseModelFunction(view, fid, active)
    where TPanel : BasePanel
{
    protected UIPanelProxy? currentUiPanelProxy { get; set; }

    protected AnatomyModelView? anatomyModelView => ModelView as AnatomyModelView;

    /// <summary>The loaded panel.</summary>
    protected TPanel? Panel => currentUiPanelProxy?.GetPanel() as TPanel;

    public override void UiInstance(bool isHorizontal) =>
        currentUiPanelProxy = UiManager.CreateUComponentAgent<TPanel>(this, null, EventActive, UIDisplayArea.Null);

    /// <summary>
    /// The old panel is caught now, while Panel inside the action is read when it runs and so finds
    /// the panel of that moment. Without a panel that can turn, the base class decides.
    /// </summary>
    public override Action? PrepareNewForm() =>
        Panel is { } before and ITurningPanel ? () => (Panel as ITurningPanel)?.GoOnFrom(before, ModelView) : base.PrepareNewForm();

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

    /// <summary>What the scene's content brings along for the panel.</summary>
    protected SceneObject? FindTemplate() => GetScene().tempNoun?.secondLoad is { Length: > 0 } name
        ? LoadTemplate.instance.FindTemplateInstance(name, ModelView)
        : null;
}
