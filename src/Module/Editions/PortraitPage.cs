/*
 * Creates a page through the UI manager of the function's own scene, at a fixed order.
 */
namespace Kelto.Module;

/// <summary>Shows one packaged component as a whole page.</summary>
internal static class PortraitPage
{
    private const int Order = 20;

    public static UIGcomponentAgent Create(BaseSceneFunction function, string package, string component)
    {
        UIGcomponentAgent agent = function.GetScene().UiManager.CreatePortraitPage(function, package, component, Order);
        // The panel gets its function before ChangeColor runs and before the caller receives the
        // agent.
        agent.TargetPanel.DataB = function;
        agent.ChangeColor();
        return agent;
    }
}
