using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The English name in the head of an information panel.</summary>
internal sealed class EnglishName(UiComponent head)
{
    private readonly UiObject? line = head.GetChild("English");
    private readonly UiObject? secondLine = head.GetChild("English2");
    private readonly UiComponent? scrollingLine = head.GetChild("EnglishScrow") as UiComponent;

    /// <summary>A name too long for the sheet goes into a line that scrolls.</summary>
    public void Show(string text, bool isHorizontal)
    {
        bool isLong = !isHorizontal && IsTooLong(text);
        scrollingLine?.IsVisible = isLong;
        secondLine?.IsVisible = false;
        secondLine?.Text = "";
        line?.Text = isLong ? "" : text;
    }

    private bool IsTooLong(string text)
    {
        if (scrollingLine?.GetChild("n0") is not UiText name)
        {
            return false;
        }

        name.Text = text;
        return name.Width > scrollingLine.Width;
    }
}
