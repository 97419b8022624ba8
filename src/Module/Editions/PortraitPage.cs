using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Shows one packaged component as a whole page. Pages that exist in portrait only stand in a wide window as a
/// column in its middle, so that no window is ever empty.
/// </summary>
internal static class PortraitPage
{
    private const int Order = 20;

    public static UIGcomponentAgent Create(BaseSceneFunction function, string package, string component)
    {
        UIGcomponentAgent agent = function.GetScene().UiManager.CreateGcomponentAgent(
            function, package, component, true, UIDisplayArea.Null, Order, AnchorPoint.Null);
        agent.TargetPanel.DataB = function;
        agent.ChangeColor();
        return agent;
    }
}
