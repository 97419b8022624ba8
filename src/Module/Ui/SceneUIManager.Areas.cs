using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Showing and hiding: by display area, with the scene, and for a clear view of the model.</summary>
public sealed partial class SceneUIManager
{
    public const int MaxAreaNumber = 5;

    private readonly Dictionary<CanvasSurface, SurfaceMode> canvasCache = [];

    /// <summary>What has loaded while another scene lay over this one, where it could neither show itself nor ask the model.</summary>
    private readonly List<Action> afterOpening = [];

    /// <summary>Who has cleared the screen: each leaves its own page, or none.</summary>
    private readonly List<string?> clearings = [];
    private readonly Dictionary<UniversalUIComponent, bool> SavePanelStatus = [];

    /// <summary>Somebody has cleared the screen, for example to draw on it.</summary>
    public bool IsCleared => clearings.Count > 0;

    /// <summary>A pen is open, on a cleared screen or beside pages that stay: nothing moves below what is drawn.</summary>
    public bool IsDrawnOn
    {
        get => field || IsCleared;
        set;
    }

    /// <summary>What is shown in each area, the topmost last.</summary>
    public List<UniversalUIComponent>[] AreaDisplayPanelList { get; } =
        [.. Enumerable.Range(0, MaxAreaNumber).Select(_ => new List<UniversalUIComponent>())];

    public void Show(UIGcomponentAgent agent, object? data) => Show(agent.UniversalPanel, (int)agent.Area, data);

    public void Show(UIPanelProxy proxy, object? data) => Show(proxy.UniversalPanel!, (int)proxy.Area, data);

    /// <summary>Shows a panel on top of its area; the one shown there before hides but stays active.</summary>
    public void Show(UniversalUIComponent panel, int area, object? data)
    {
        if (area < MaxAreaNumber)
        {
            List<UniversalUIComponent> shown = AreaDisplayPanelList[area];
            shown.Remove(panel);
            if (shown.Count > 0)
            {
                shown[^1].AcutalShow(false);
            }

            shown.Add(panel);
        }

        panel.Show(data);
    }

    public void Hide(UIGcomponentAgent agent) => Hide(agent.UniversalPanel, (int)agent.Area);

    public void Hide(UIPanelProxy proxy) => Hide(proxy.UniversalPanel!, (int)proxy.Area);

    /// <summary>Hides a panel; the one below it in its area comes back.</summary>
    public void Hide(UniversalUIComponent panel, int area)
    {
        panel.Hide();
        if (area >= MaxAreaNumber)
        {
            return;
        }

        List<UniversalUIComponent> shown = AreaDisplayPanelList[area];
        bool wasOnTop = shown.Count > 0 && shown[^1] == panel;
        shown.Remove(panel);
        if (wasOnTop && shown.Count > 0)
        {
            shown[^1].Show(null);
        }
    }

    /// <summary>The UI of all functions stands: enable everything and show what is meant to be seen.</summary>
    public void DisplayAllPanel()
    {
        foreach (UniversalUIComponent panel in UniversalUIComponentList.ToArray())
        {
            panel.Enable();
            if (panel.Active)
            {
                panel.Show(null);
            }
        }

        Leaving.Hide(but: this);
        ShowArrival(isBack: false);
    }

    /// <summary>
    /// The scene goes to the background. A whole page stays on the screen until the next one is there, of all others the
    /// last picture: nobody should see the dark behind them.
    /// </summary>
    public void Close()
    {
        IsCovered = true;
        Leaving.Hide(but: null);
        SavePanelStatus.Clear();
        UniversalUIComponentList.ForEach(panel => SavePanelStatus[panel] = panel.visible);
        if (columns.Count > 0)
        {
            UIPageRoot!.IsTouchable = false;
            Leaving.Pages = this;
        }
        else
        {
            HoldPicture();
            HideAll();
        }
    }

    /// <summary>The scene comes back; what was made meanwhile keeps its own visibility.</summary>
    public void Open()
    {
        Leaving.Hide(but: this);
        UIPageRoot?.IsTouchable = true;
        SceneManagement.EndDoubleClickGuard(Scene);
        foreach ((UniversalUIComponent panel, bool wasVisible) in SavePanelStatus)
        {
            panel.visible = wasVisible;
        }

        ShowRoots(true);
        ShowArrival(isBack: true);
        IsCovered = false;
        Action[] waiting = [.. afterOpening];
        afterOpening.Clear();
        Guard.Each(waiting, static action => action());
    }

    /// <summary>Another scene lies over this one.</summary>
    internal bool IsCovered { get; private set; }

    /// <summary>Now, or when the scene that lies over this one has gone.</summary>
    internal void WhenOpen(Action action)
    {
        if (IsCovered)
        {
            afterOpening.Add(action);
        }
        else
        {
            action();
        }
    }

    /// <summary>
    /// Clears the screen of everything but one page or panel and those that are never hidden. What functions show and
    /// hide meanwhile is seen when the screen comes back.
    /// </summary>
    public void HideAllPanel(string? TargetName)
    {
        if (!clearings.Contains(TargetName))
        {
            clearings.Add(TargetName);
        }

        ClearAway();
    }

    /// <summary>Brings back what <see cref="HideAllPanel"/> took away, unless another clearing goes on.</summary>
    public void ShowAllPanel(string? TargetName)
    {
        clearings.Remove(TargetName);
        ClearAway();
    }

    /// <summary>The one page that is left while its text is read; the model makes room for it. None brings the others back.</summary>
    public string? Sheet
    {
        get;
        set
        {
            field = value;
            ClearAway();
        }
    }

    private void ClearAway()
    {
        foreach (UniversalUIComponent panel in UniversalUIComponentList)
        {
            bool isAway = panel.Name is { } name && !IgnoreHideUiList.Contains(name) 
                && (clearings.Exists(kept => kept != name) || (Sheet ?? name) != name);
            if (panel.agent is { } agent)
            {
                agent.TargetPanel.IsAway = isAway;
            }
            else if (SurfaceOf(panel) is not { } surface)
            {
                continue;
            }
            else if (!isAway && canvasCache.Remove(surface, out SurfaceMode mode))
            {
                surface.Mode = mode; // the surface takes its size from the screen again
            }
            else if (isAway && canvasCache.TryAdd(surface, surface.Mode))
            {
                surface.Mode = SurfaceMode.World;
                surface.Place.LocalScale = default;
            }
        }
    }

    public void SetFguiTouchEnable(bool active)
    {
        foreach (UniversalUIComponent panel in UniversalUIComponentList)
        {
            if (panel.agent is { } agent)
            {
                agent.TargetPanel.IsTouchable = active;
            }
        }

        kelto_log.kelto_write_log($"加载场景过程禁用FGUI:{active}");
    }

    public void EnableUIComponet(FunctionID functionId, bool enable)
    {
        foreach (UniversalUIComponent panel in UniversalUIComponentList)
        {
            if (panel.agent is { } agent && agent.Function?.Id == functionId)
            {
                agent.TargetPanel.IsEnabled = enable;
            }
        }
    }

    public void SetGlobalFGUIActive(bool active)
    {
        if (UIPageRoot is not null)
        {
            UIPageRoot.IsVisible = active;
            UIPageRoot.IsTouchable = active;
        }
    }

    /// <summary>The theme has changed: every page takes its colours anew.</summary>
    public void ChangeBackground(string backgroundName)
    {
        foreach (UniversalUIComponent panel in UniversalUIComponentList)
        {
            panel.ChangeColor();
        }
    }

    private static CanvasSurface? SurfaceOf(UniversalUIComponent panel) => panel.proxy?.sceneObject?.Get<CanvasSurface>();

    private void HideAll()
    {
        foreach (UniversalUIComponent panel in UniversalUIComponentList)
        {
            panel.visible = false;
        }

        ShowRoots(false);
    }

    private void ShowRoots(bool visible)
    {
        if (UIPageRoot is not null)
        {
            UIPageRoot.IsVisible = visible;
        }

        if (UIPanelRoot.Alive() is { } panels)
        {
            panels.IsOn = visible;
        }
    }
}
