using System.Text.Json.Nodes;
using Kelto.Module.PopWindow;

namespace Kelto.Module;

/// <summary>Carries what a pop-up window shows and what its buttons do.</summary>
public sealed class PopWindowFunciton(BaseKeltoScene scene) : PageFunction(scene, "TipWindow", "Tipwxxx", FunctionID.PopWindow)
{
    public PopType PopType { get; set; }

    /// <summary>Describes the fixed layouts.</summary>
    public JsonObject? data { get; set; }

    /// <summary>Describes a free layout.</summary>
    public View? view { get; set; }

    public Action? Confirm { get; set; }

    public Action? Cancel { get; set; }

    /// <summary>The window goes; its buttons have had their say.</summary>
    public bool IsClosing { get; private set; }

    protected override bool FillsWindow => true;

    public override void GotoBack() => Leave(null);

    /// <summary>Closes this window, then runs an action, so that what it opens lies over the page below; both once.</summary>
    public void Leave(Action? action)
    {
        if (!IsClosing)
        {
            IsClosing = true;
            kelto_log.kelto_write_log("返回");
            SceneManagement.instance.RemoveThen(Scene, action);
        }
    }
}
