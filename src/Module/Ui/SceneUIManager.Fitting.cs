using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Fits the scene's pages to the window, also when that changes its shape while they are open. They have the design
/// size of their form.
/// </summary>
public sealed partial class SceneUIManager
{
    /// <summary>The broadest window that a portrait page fills.</summary>
    private const float BroadestPage = 1200;

    private const float SlideWay = 120;
    private const float RiseWay = 16;
    private readonly List<UiComponent> columns = [];
    private bool isPortraitOnly;

    /// <summary>
    /// Creates a page that exists in portrait only. In a wide window it stands as a column in the middle, its ground
    /// goes on to the edges.
    /// </summary>
    public UIGcomponentAgent CreatePortraitPage(BaseFunction function, string packageName, string componentName, int order)
    {
        isPortraitOnly = true;
        UIGcomponentAgent agent = CreateGcomponentAgent(
            function, packageName, componentName, true, UIDisplayArea.Null, order, AnchorPoint.Null);
        StandAsColumn(agent);
        return agent;
    }

    /// <summary>Gives a page the place of those that exist in portrait only.</summary>
    public void StandAsColumn(UIGcomponentAgent agent)
    {
        agent.TargetPanel.UntieAll();
        columns.Add(agent.TargetPanel);
        FitPages();
    }

    /// <summary>A home takes the page into one of its tabs, to whose place it keeps from now on.</summary>
    public void GiveAway(UiComponent page)
    {
        columns.Remove(page);
        page.SideRoom = 0;
        page.SortingOrder = 0;
    }

    /// <summary>Pages slide in from the right and come back from the left; what lies over others rises.</summary>
    private void ShowArrival(bool isBack)
    {
        if (!SceneManagement.instance.isNullScene(Scene))
        {
            WindowFade.Current.Release(); // the base alone is empty: a home is on its way
        }

        columns.ForEach(page =>
        {
            if (page.IsShown)
            {
                page.Arrive(page.IsOpaque ? new Vector2(0, RiseWay) : new Vector2(isBack ? -SlideWay : SlideWay, 0));
            }
        });
    }

    private void FitPages()
    {
        FollowForm();
        if (UIPageRoot is not { } pages)
        {
            return;
        }

        Vector2 window = UiRoot.Current.Size;
        bool isWide = Scene.StartupType == AddScentType.Popup ? window.X > window.Y : IsHorizontal; // dialogs have one form
        Vector2 design = UIManager.DesignSizeOf(isWide && !isPortraitOnly);
        float scale = ScaleOf(window, design);
        pages.Scale = new Vector2(scale);
        pages.Size = window / scale;
        foreach (KeptFormFrame frame in pages.Children.OfType<KeptFormFrame>())
        {
            frame.Fit(window, scale);
        }

        columns.RemoveAll(static page => page.IsDisposed);
        columns.ForEach(page => StandInMiddle(page, pages.Size));
    }

    internal static float ScaleOf(Vector2 window, Vector2 design) => MathF.Round(Math.Min(window.X / design.X, window.Y / design.Y), 5);

    private static void StandInMiddle(UiComponent page, Vector2 room)
    {
        float width = room.X <= BroadestPage ? room.X : UIManager.DesignWidth_V;
        page.SetSize(width, room.Y);
        page.X = (room.X - width) / 2;
        page.SideRoom = page.X;
    }
}
