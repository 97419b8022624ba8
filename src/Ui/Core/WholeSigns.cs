using System.Globalization;

namespace Kelto.Ui;

/// <summary>Cuts texts between signs as readers see them: an emoji may be many characters long.</summary>
public static class WholeSigns
{
    /// <summary>As much of the text's beginning as fits into a number of characters.</summary>
    public static string Start(string text, int most)
    {
        if (text.Length <= most)
        {
            return text;
        }

        int end = 0;
        while (end + StringInfo.GetNextTextElementLength(text, end) is int next && next <= most)
        {
            end = next;
        }

        return text[..end];
    }
}
