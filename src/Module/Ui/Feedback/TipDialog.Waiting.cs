using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public sealed partial class TipDialog
{
    private UiComponent? waiting;

    /// <summary>Says that the program waits, for as long as it does. The page stays usable.</summary>
    public void ShowWaiting(bool isWaiting)
    {
        waiting?.Dispose();
        waiting = isWaiting ? Make("请稍候...", "ToastWaiting") : null;
    }
}
