using System.Text.Json.Nodes;
using Kelto.Module.PopWindow;

namespace Kelto.Module;

/// <summary>Carries what a pop-up window shows and what its buttons do.</summary>
public sealed class PopWindowFunciton : BaseSceneFunction
{
    public PopWindowFunciton(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
        : base(scene, fid, defaultEventActive) => _defaultEventActive = defaultEventActive;

    public PopType PopType { get; set; }

    /// <summary>Describes the fixed layouts.</summary>
    public JsonObject? data { get; set; }

    /// <summary>Describes a free layout.</summary>
    public View? view { get; set; }

    public Action? Confirm { get; set; }

    public Action? Cancel { get; set; }

    /// <summary>The window is about to go; its buttons have had their say.</summary>
    public bool IsClosing { get; private set; }

    public override void UiInstance(bool isHorizontal)
    {
        _uiAgent = UiManager.CreateGcomponentAgent(
            this, "TipWindow", "Tipwxxx", _defaultEventActive, UIDisplayArea.Null, 20, AnchorPoint.Null);
        _uiAgent.TargetPanel.DataB = this;
    }

    /// <summary>Closes this window, also when its action has opened another scene over it.</summary>
    public void GotoBack()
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
