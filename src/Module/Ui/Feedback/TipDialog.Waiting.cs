using System.Numerics;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public sealed partial class TipDialog
{
    private const int WaitingOrder = 9900;

    /// <summary>From the window's lower edge, as toasts have it.</summary>
    private const float Rise = 320;

    private UiComponent? waiting;

    /// <summary>Says that the program waits, for as long as it does. The page stays usable.</summary>
    public void ShowWaiting(bool isWaiting)
    {
        waiting?.Dispose();
        waiting = isWaiting ? MakeWaiting() : null;
    }

    private static UiComponent? MakeWaiting()
    {
        UiPackage.Add("Common");
        if (UiPackage.Create("Common", "ToastWaiting") is not UiComponent made)
        {
            return null;
        }

        made.SortingOrder = WaitingOrder;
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
}
