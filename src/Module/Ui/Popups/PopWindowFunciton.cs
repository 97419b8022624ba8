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

    /// <summary>The window is about to go; its buttons have had their say.</summary>
    public bool IsClosing { get; private set; }

    protected override bool FillsWindow => true;

    /// <summary>Closes this window, also when its action has opened another scene over it.</summary>
    public override void GotoBack()
    {
        IsClosing = true;
        kelto_log.kelto_write_log("返回");
        if (SceneManagement.instance.getCurrentScene() == Scene)
        {
            SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
        }
        else if (Scene.GetSceneState() != KeltoSceneState.Exit)
        {
            SceneManagement.instance.RemoveSceneInBackGround(Scene);
        }
    }
}
