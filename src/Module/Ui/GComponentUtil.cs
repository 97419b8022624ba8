using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Fits texts into their fields and paints components in the colours of the theme.</summary>
public static partial class GComponentUtil
{
    private const string Dots = "...";

    /// <summary>Shows a text, cut with dots when the field is too narrow.</summary>
    public static void setGTextFiled_Ellipsis(UiText? gt, string? content)
    {
        if (gt is not null && !string.IsNullOrEmpty(content))
        {
            gt.Text = getGTextFiled_Ellipsis(gt, (int)gt.Width, content);
        }
    }

    /// <summary>The text as it fits into a width. The field is used to measure and keeps what was measured last.</summary>
    public static string getGTextFiled_Ellipsis(UiText? gt, int textComWidth, string? content)
    {
        if (gt is null || string.IsNullOrEmpty(content))
        {
            return content ?? "";
        }

        gt.Text = content;
        return gt.TextWidth < textComWidth ? content : content[..KeptLength(gt, textComWidth, content)] + Dots;
    }

    /// <summary>At most this many characters, the dots counted as one.</summary>
    public static string GetString_Ellipsis(string content, int maxLen) =>
        content.Length > maxLen ? content[..(maxLen - 1)] + Dots : content;

    /// <summary>Gives a text or button its words from the language tables.</summary>
    public static void SetTextLanguage(UiObject target, int contentIndex)
    {
        if (target is UiText or UiButton)
        {
            target.Text = MultiLanguageSystem.Instance.GetTxtContent(contentIndex);
        }
    }

    private static int KeptLength(UiText gt, int width, string content)
    {
        const int RoomForDots = 33;
        float sum = 0;
        for (int i = 0; i < content.Length; i++)
        {
            gt.Text = content[i].ToString();
            sum += gt.TextWidth;
            if (width <= sum + RoomForDots)
            {
                return i + 1;
            }
        }

        return 1;
    }
}
