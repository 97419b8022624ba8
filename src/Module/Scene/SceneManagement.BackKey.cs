using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui;

namespace Kelto.Module;

/// <summary>The back key, and the end of a content's loading.</summary>
public sealed partial class SceneManagement
{
    private double? _time;

    /// <summary>One press of the back key, whatever scene is current; false when the program is to quit.</summary>
    public bool PhysicalBack()
    {
        if (BackKey.Press())
        {
            return true;
        }

        BaseKeltoScene? current = getCurrentScene();
        bool hasStep = current?.NeedExecutePhysicalReturnCount() > 0;
        bool removable = current?.IsRemoveScene() ?? false;
        bool hasExit = current?.GetFunction(FunctionID.ExitFunction) is not null
            || current?.GetFunction(FunctionID.ExitSceneFunction) is not null;
        if (current is null || current.NeedExecutePhysicalReturnCount() == 0)
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.JlClickShouYe, new JsonObject());
        }

        bool stays = hasExit || hasStep || StaysAfterPress(removable);
        kelto_log.kelto_write_log($"IsCanRemoveScene: {stays}");
        return stays;
    }

    /// <summary>One page back, and a notice instead when only one page lies on the base.</summary>
    public void SceneBackProcess()
    {
        if (CanBackToModelPanel())
        {
            EngineMessageManager.SendMessageToRn(FrameWorkMessage.BackHome, "");
        }
        else if (SystemSceneQueue.Count > 0)
        {
            RemoveScene();
        }
    }

    public bool ActualSceneBack()
    {
        if (CanBackToModelPanel())
        {
            RemoveScene();
            return true;
        }

        kelto_log.error_log("RemoveScene return false");
        return false;
    }

    /// <summary>Whether exactly one scene lies on the base.</summary>
    public bool CanBackToModelPanel() => SystemSceneQueue.Count == 2 && isNullScene(SystemSceneQueue[0]);

    /// <summary>The content is shown: tells it, and takes the loading panel away.</summary>
    public static void SendEndTitleMsg()
    {
        kelto_log.kelto_write_log("title");
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.title, new JsonObject());
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, false, 1, LOAD_STATE.NULL, false, "");
    }

    public string GetCurrentPptProductName() => "";

    public void ShowFontInfo() => kelto_log.error_log(
        $"currentfont name:{Fonts.Current.Family} ， font.keepCrisp :{Fonts.Current.IsCrisp} ");

    /// <summary>On a page without exit the first press warns, and a second one within a second quits.</summary>
    private bool StaysAfterPress(bool removable)
    {
        double now = World.Clock.GameTime;
        if (_time is { } first)
        {
            return now - first > 1 && !removable;
        }

        _time = now;
        HttpTool.ToastMsg("再按一次退出应用", 1.5f);
        EventController.Instance.systemTimerQueue.registerOnetimeTimer("PhysicalBackTimer", 1, () => _time = null);
        return true;
    }
}
