/*
 * Shows and hides the cursor's panel by name through UIManager, reading the orientation anew at
 * each call to pick the landscape or portrait name, and passes refresh requests on to whoever
 * listens to its event.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The cursor of the older pages: one panel for the whole program.</summary>
public sealed class CursorModePanelCtrl : BaseController
{
    public event Action? OnRefreshUI;

    public static CursorModePanelCtrl Instance => World.Current.Single<CursorModePanelCtrl>();

    public void ShowCursor() => UIManager.ShowModule(GetPanelName());

    public void HideCursor() => UIManager.HideModule(GetPanelName(), true);

    public override string GetPanelName() => UIManager.IsHorizontal ? "CursorModePanelH" : "CursorModePanelV";

    public void RefreshUI() => OnRefreshUI?.Invoke();

    public override string GetSceneType() => throw new NotSupportedException();
}
