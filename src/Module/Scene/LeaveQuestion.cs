using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Asks before a scene is left. The question goes with its scene, and a yes removes that one only.</summary>
internal sealed class LeaveQuestion(BaseKeltoScene scene)
{
    private Action? leave;

    /// <summary>Once at a time; the pages below take no touches meanwhile.</summary>
    public void Ask(Action? left)
    {
        if (leave is not null)
        {
            return;
        }

        leave = () =>
        {
            End();
            Tick.StartRoutineInvoke(Routines.NextFrame(() => SceneManagement.instance.RemoveThen(scene, null)));
            kelto_log.kelto_write_log("点击了返回按钮");
            left?.Invoke();
        };
        scene.UiManager.SetFguiTouchEnable(false);
        UIManager.ShowAlertModule(leave, End);
    }

    public void Close()
    {
        if (leave is not null)
        {
            UIManager.CloseAlert(leave);
            leave = null;
        }
    }

    private void End()
    {
        leave = null;
        scene.UiManager.SetFguiTouchEnable(true);
    }
}
