using System.Globalization;

namespace Kelto.Module;

/// <summary>Text forms of the data-access layer.</summary>
public static class StringUtil
{
    public static string CnToUnicode(string? text) =>
        string.Concat((text ?? "").Select(unit => $"/u{(int)unit:x}"));

    /// <summary>The reverse of <see cref="CnToUnicode"/>; a piece that is no number gives the parse error's message.</summary>
    public static string UnicodeToCn(string? text)
    {
        try
        {
            return string.Concat((text ?? "").Replace("/", "").Split('u').Skip(1).Select(piece =>
                (char)int.Parse(piece, NumberStyles.HexNumber, CultureInfo.InvariantCulture)));
        }
        catch (FormatException failure)
        {
            return failure.Message;
        }
    }

    public static string ParseNumberToStringOneDecimal(double number) => number.ToString("0.#");

    public static string ParseNumberToStringTwoDecimal(double number) => number.ToString("0.##");

    public static string FilterChatString(string text) => "";

    public static bool ArrayContains(string text, IEnumerable<string> filters) => filters.Any(text.Contains);
}
