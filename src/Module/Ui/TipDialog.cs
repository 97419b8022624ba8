using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The confirmation dialog and the one-line toast of the program.</summary>
public sealed class TipDialog
{
    public static TipDialog? Instance => World.Current.Single<TipDialog>();

    public string TipToastStr { get; set; } = "";

    public void ShowTipToast(string tipStr, float waitTime)
    {
        if (string.IsNullOrEmpty(tipStr))
        {
            kelto_log.error_log("ShowTipToast Str is Empty");
            return;
        }

        TipToastStr = tipStr;
    }
}
