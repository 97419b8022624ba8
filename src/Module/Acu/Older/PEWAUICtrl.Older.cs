namespace Kelto.Module;

/// <summary>The switches beside the meridians in the older view, and the way home.</summary>
public sealed partial class PEWAUICtrl
{
    public bool isShowJR { get; private set; }

    /// <summary>Shows or hides the muscles beside the chosen point.</summary>
    public void ShowJR()
    {
        isShowJR = !isShowJR;
        PEWACtrl.instance?.MarkTool("JR", isShowJR);
        PEWACtrl.instance?.ShowJR(isShowJR);
    }

    /// <summary>Asks first in acupuncture content.</summary>
    public void ClickHome()
    {
        if (PEWABottomManager.Instance is { } bar)
        {
            bar.showConfirm();
            return;
        }

        kelto_log.kelto_write_log("clickHome");
        EngineMessageManager.SendMessageToRn("clickHome");
    }

    public void ClickBack()
    {
        kelto_log.kelto_write_log("clickBack");
        EngineMessageManager.SendMessageToRn("clickBack");
    }
}
