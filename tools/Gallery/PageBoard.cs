using Kelto.Ui.Toolkit;

namespace Kelto.Gallery;

/// <summary>A component of the layout files in the real window, to touch and scroll.</summary>
internal static class PageBoard
{
    public static void Open(string component)
    {
        UiRoot root = UiRoot.Current;
        if (UiPackage.Create($"ui://{component}") is not UiComponent shown)
        {
            throw new InvalidOperationException($"There is no component '{component}'.");
        }

        // Only the width decides: a narrow component that is taller than the window is still
        // resized to it.
        if (shown.Width <= root.Width)
        {
            shown.SetSize(root.Width, root.Height);
            shown.TieTo(root, UiTie.Size);
            root.AddChild(shown);
            return;
        }

        var sheet = new UiComponent();
        sheet.SetSize(root.Width, root.Height);
        sheet.TieTo(root, UiTie.Size);
        sheet.MakeScrolling(vertical: true, horizontal: true);
        sheet.AddChild(shown);
        root.AddChild(sheet);
    }
}
