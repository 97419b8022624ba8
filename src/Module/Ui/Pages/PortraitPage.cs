using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows one packaged component as a whole page.</summary>
internal static class PortraitPage
{
    private const int Order = 20;

    /// <summary>The package of a page that also exists in large print, for the form that the user has chosen.</summary>
    public static string FormOf(string package) =>
        World.Current.Settings.GetInt("GuanHuai") == 1 ? "GuanHuai_" + package : package;

    /// <summary>Ends a page whose work is done, unless the user has left it or opened another one meanwhile.</summary>
    public static void Leave(BaseFunction? function)
    {
        if (function is not BaseSceneFunction page)
        {
            return;
        }

        page.GetScene().TakeAsSaved();
        if (SceneManagement.instance.getCurrentScene() == page.GetScene())
        {
            page.GoBack();
        }
    }

    public static UIGcomponentAgent Create(BaseSceneFunction function, string package, string component)
    {
        UIGcomponentAgent agent = function.GetScene().UiManager.CreatePortraitPage(function, package, component, Order);
        agent.TargetPanel.DataB = function;
        agent.ChangeColor();
        return agent;
    }
}
