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

    /// <summary>"left deltoid, anterior part" as the name of the whole muscle.</summary>
    public static string OfWhole(string english)
    {
        string whole = english.Split(',')[0];
        string side = Array.Find(["left ", "right "], side => whole.StartsWith(side, StringComparison.Ordinal)) ?? "";
        return AsTitle(whole[side.Length..]);
    }

    public static string AsTitle(string english) => english.Length > 0 ? char.ToUpperInvariant(english[0]) + english[1..] : "";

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
