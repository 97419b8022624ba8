namespace Kelto.Module;

/// <summary>One handle for either kind of UI: a packaged page or a canvas panel, which may still be loading.</summary>
public sealed class UniversalUIComponent
{
    public UniversalUIComponent(UIGcomponentAgent agent) => (this.agent, IsHorizontal) = (agent, agent.UImanager.IsHorizontal);

    public UniversalUIComponent(UIPanelProxy proxy) => (this.proxy, IsHorizontal) = (proxy, proxy.TheScene!.UiManager.IsHorizontal);

    public bool IsFGUI => agent is not null;

    /// <summary>Whose page or panel it is.</summary>
    public BaseFunction? Function => agent?.Function ?? proxy?.Function;

    public UIGcomponentAgent? agent { get; }

    public UIPanelProxy? proxy { get; }

    /// <summary>The form that it was made in.</summary>
    public bool IsHorizontal { get; }

    /// <summary>Meant to be seen, though another one may cover it.</summary>
    public bool Active => agent?.Active ?? proxy!.isView;

    public bool visible
    {
        get => agent?.TargetPanel.IsVisible ?? proxy!.sceneObject is { IsOn: true };
        set => AcutalShow(value);
    }

    /// <summary>The page's name or that of the panel's object; none while that isn't there.</summary>
    internal string? Name => agent?.TargetPanel.Name ?? proxy!.sceneObject?.Name;

    /// <summary>It keeps its title readable over a model.</summary>
    internal bool HasVeil => agent?.TargetPanel.GetChild("titleFade") is not null || proxy?.sceneObject?.Find("titleFade") is not null;

    public void Enable() => agent?.Enable();

    /// <summary>Only what is seen changes: no events, and <see cref="Active"/> stays.</summary>
    public void AcutalShow(bool visible)
    {
        if (agent is not null)
        {
            agent.TargetPanel.IsVisible = visible;
        }
        else
        {
            proxy!.SetVisible(visible);
        }
    }

    public void Show(object? data)
    {
        if (agent is not null)
        {
            agent.TargetPanel.IsVisible = true;
            agent.TargetPanel.IsTouchable = true;
            agent.Active = true;
            return;
        }

        proxy!.resetData(data, false);
        proxy.Show(true, false, true, false);
    }

    /// <summary>Gives a canvas panel new data.</summary>
    public void InitData(object? data) => proxy?.resetData(data, true);

    public void Hide()
    {
        if (agent is not null)
        {
            agent.TargetPanel.IsVisible = false;
            agent.Active = false;
            return;
        }

        proxy!.Hide(true, false, false);
    }

    public void ChangeColor() => agent?.ChangeColor();

    public void Dispose()
    {
        agent?.Dispose();
        proxy?.Dispose(false);
    }
}
