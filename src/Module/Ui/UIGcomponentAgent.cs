using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A function's page: the component, its area and whether it is meant to be seen.</summary>
public sealed class UIGcomponentAgent(
    UiComponent view, SceneUIManager uiManager, BaseFunction? fun, bool active, UIDisplayArea area)
{
    public UiComponent TargetPanel { get; } = view;

    public SceneUIManager UImanager { get; } = uiManager;

    public BaseFunction? Function { get; } = fun;

    public bool Active { get; set; } = active;

    public UIDisplayArea Area { get; } = area;

    public void Show() => Active = true;

    public void Hide() => Active = false;
}
