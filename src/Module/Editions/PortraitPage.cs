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
    private const float Width = 1080;
    private const float WidestWindow = 6000;

    public static UIGcomponentAgent Create(BaseSceneFunction function, string package, string component)
    {
        UIGcomponentAgent agent = CreateWide(function, package, component);
        PutInColumn(agent.TargetPanel);
        return agent;
    }

    /// <summary>The same for a page that arranges itself in a window of any width.</summary>
    public static UIGcomponentAgent CreateWide(BaseSceneFunction function, string package, string component)
    {
        UIGcomponentAgent agent = function.GetScene().UiManager.CreateGcomponentAgent(
            function, package, component, true, UIDisplayArea.Null, Order, AnchorPoint.Null);
        agent.TargetPanel.DataB = function;
        agent.ChangeColor();
        return agent;
    }

    private static void PutInColumn(UiComponent page)
    {
        UiRoot root = UiRoot.Current;
        page.Untie(root);
        page.SetSize(Width, root.Height);
        page.X = (root.Width - Width) / 2;
        page.TieTo(root, UiTie.CentreCentre);
        page.TieTo(root, UiTie.Height);

        Palette.Current.TryFind("page", out Colour colour);
        var ground = new UiGraph { Name = "WindowGround", IsLoose = true, X = (Width - WidestWindow) / 2 };
        ground.DrawRect(WidestWindow, root.Height, 0, default, colour);
        page.AddChildAt(ground, 0);
        ground.TieTo(page, UiTie.Height);
    }
}
