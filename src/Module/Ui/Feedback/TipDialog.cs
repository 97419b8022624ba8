using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The one-line toast of the program, over every page, and the question of its editors.</summary>
public sealed partial class TipDialog
{
    private const string Package = "Common";
    private const string Timer = "TipToast";
    private const int Order = 9900;

    /// <summary>From the window's lower edge.</summary>
    private const float Rise = 320;

    private UiComponent? toast;
    private double shownAt;

    public static TipDialog? Instance => World.Current.Single<TipDialog>();

    public string TipToastStr { get; private set; } = "";

    /// <summary>A second toast replaces the words; both together last as long as the second one asks.</summary>
    public void ShowTipToast(string tipStr, float waitTime)
    {
        if (string.IsNullOrEmpty(tipStr))
        {
            kelto_log.error_log("ShowTipToast Str is Empty");
            return;
        }

        TipToastStr = tipStr;
        double now = World.Current.Clock.GameTime;
        shownAt = toast is null ? now : shownAt;
        toast?.Dispose();
        toast = Make(tipStr);
        float left = (float)(shownAt + waitTime - now);
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(Timer, left, Hide);
    }

    private static UiComponent? Make(string text)
    {
        UiPackage.Add(Package);
        if (UiPackage.Create(Package, PanelGround.IsModelDark ? "ToastScene" : "Toast") is not UiComponent made)
        {
            return null;
        }

        made.Text = text;
        made.SortingOrder = Order;
        made.IsTouchable = false;
        UiRoot root = UiRoot.Current;
        root.AddChild(made);
        made.Pivot = new Vector2(0.5f, 1); // its words decide its size
        made.IsPivotAnchor = true;
        made.SetPosition(root.Width / 2, root.Height - Rise);
        made.TieTo(root, UiTie.CentreCentre);
        made.TieTo(root, UiTie.BottomBottom);
        return made;
    }

    private void Hide()
    {
        toast?.Dispose();
        toast = null;
    }
}
