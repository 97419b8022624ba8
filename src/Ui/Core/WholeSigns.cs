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

    /// <summary>The nearest place between two signs before another place, or the text's beginning.</summary>
    public static int Before(string text, int at)
    {
        int place = 0;
        while (place < text.Length && place + StringInfo.GetNextTextElementLength(text, place) is int next && next < at)
        {
            place = next;
        }

        return place;
    }

    /// <summary>The nearest place between two signs after another one, or the text's end.</summary>
    public static int After(string text, int at)
    {
        int place = 0;
        while (place <= at && place < text.Length)
        {
            place += StringInfo.GetNextTextElementLength(text, place);
        }

        return place;
    }
}
