using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A window in the middle of the screen.</summary>
public sealed class NavPage : UiWindow
{
    public NavPage()
    {
        SetContent((UiComponent)UiPackage.Create("WkPackage", "WindowFrame1")!);
        kelto_log.kelto_write_log("OnInit");
    }

    protected override void Shown() => kelto_log.kelto_write_log("显示");

    protected override void ShowAnimation()
    {
        kelto_log.kelto_write_log("执行显示动画");
        base.ShowAnimation();
    }

    protected override void HideAnimation()
    {
        kelto_log.kelto_write_log("执行隐藏动画");
        base.HideAnimation();
    }
}
