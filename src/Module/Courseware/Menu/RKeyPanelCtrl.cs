using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Closes the player's menu from outside, and its pens when the page changes.</summary>
public sealed class RKeyPanelCtrl
{
    public const string Panel = "RKeyPanelH";

    public static RKeyPanelCtrl Instance => World.Current.Single<RKeyPanelCtrl>();

    public event Action? ClosePanelEvent;

    public void HideRkey()
    {
        UIManager.HideModule(Panel, false);
        kelto_log.kelto_write_log("HideRkey");
    }

    public void ClosePen()
    {
        kelto_log.kelto_write_log("close pen!");
        ClosePanelEvent?.Invoke();
    }
}
