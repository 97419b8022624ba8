using System.Numerics;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Stands for the window as its form was before, around a page that can't turn at the moment.</summary>
internal sealed class KeptFormFrame : UiComponent
{
    private readonly bool isHorizontal;

    private KeptFormFrame(UiComponent page, bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        Name = page.Name;
        SortingOrder = page.SortingOrder;
    }

    public static void Take(UiComponent page, bool isHorizontal)
    {
        UiComponent pages = page.Parent!;
        UiObject? typedIn = UiRoot.Current.Focused;
        var frame = new KeptFormFrame(page, isHorizontal);
        frame.SetSize(pages.Width, pages.Height);
        page.Untie(pages);
        pages.AddChildAt(frame, pages.GetChildIndex(page));
        frame.AddChild(page);
        page.TieTo(frame, UiTie.Size);
        UiRoot.Current.Focused = typedIn; // who is typing a name goes on
    }

    /// <param name="window">Its size.</param>
    /// <param name="above">How large the pages around are shown.</param>
    public void Fit(Vector2 window, float above)
    {
        float scale = SceneUIManager.ScaleOf(window, UIManager.DesignSizeOf(isHorizontal));
        Scale = new Vector2(scale / above);
        Size = window / scale;
    }
}
