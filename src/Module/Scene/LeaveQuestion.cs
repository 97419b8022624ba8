using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Asks before a scene is left, or the program. The question goes with its scene, and stands once at a time.</summary>
internal sealed class LeaveQuestion(BaseKeltoScene scene)
{
    private Action? leave;

    public bool IsOpen => leave is not null;

    /// <summary>The last answer was to stay.</summary>
    public bool IsRefused { get; private set; }

    /// <summary>The usual question. A yes removes this scene only.</summary>
    public void Ask(Action? left)
    {
        MultiLanguageSystem texts = MultiLanguageSystem.Instance;
        Ask(texts.GetTxtContent(12), texts.GetTxtContent(13), texts.GetTxtContent(14), texts.GetTxtContent(15), () =>
        {
            Tick.StartRoutineInvoke(Routines.NextFrame(() => SceneManagement.instance.RemoveThen(scene, null)));
            kelto_log.kelto_write_log("点击了返回按钮");
            left?.Invoke();
        });
    }

    /// <summary>Something on a page would be lost, or is still on its way to the server; with the program also what lies below.</summary>
    public void AskForWork(BaseKeltoScene page, Action go, bool isProgram = false)
    {
        string way = isProgram ? "关闭" : "离开";
        (string title, string loss) = FormWait.IsSending(page) ? ("正在保存", "可能会保存不上") : ("内容还没有保存", "这些内容就没有了");
        Ask(title, $"现在{way}，{loss}。", way, "取消", go);
    }

    public void Close()
    {
        if (leave is not null)
        {
            UIManager.CloseAlert(leave);
            leave = null;
        }
    }

    /// <summary>The pages below take no touches meanwhile.</summary>
    private void Ask(string title, string text, string yes, string no, Action go)
    {
        if (leave is not null)
        {
            return;
        }

        leave = () =>
        {
            End();
            go();
        };
        IsRefused = false;
        scene.UiManager.SetFguiTouchEnable(false);
        UIManager.ShowAlertModule(UIManager.IsHorizontal, text, title, yes, no, leave, Stay);
    }

    private void Stay()
    {
        IsRefused = true;
        End();
    }

    private void End()
    {
        leave = null;
        scene.UiManager.SetFguiTouchEnable(true);
    }
}
