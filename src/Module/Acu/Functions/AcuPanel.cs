namespace Kelto.Module;

/// <summary>Owns one canvas panel of an acupuncture scene. A panel hears everything through its Init, as one array.</summary>
internal sealed class AcuPanel(BaseFunction owner, UIPanelProxy proxy)
{
    public UIPanelProxy Proxy => proxy;

    private SceneUIManager Pages => owner.UiManager;

    /// <summary>Shows the panel, which stays as it is.</summary>
    public void SetShown(bool isShown) => proxy.Display(isShown);

    /// <summary>Shows it anew with these values.</summary>
    public void Show(params object?[] values)
    {
        proxy.resetData(values, false);
        proxy.Show(true, false, true, false);
    }

    /// <summary>Gives it new values, whether it is seen or not.</summary>
    public void Tell(params object?[] values) => proxy.resetData(values, true);

    /// <summary>Shows it on top of its display area.</summary>
    public void ShowInArea(params object?[]? values) => Pages.Show(proxy, values);

    public void HideInArea() => Pages.Hide(proxy);
}
