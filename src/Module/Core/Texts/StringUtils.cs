using System.Globalization;
using Kelto.Ui;

namespace Kelto.Module;

/// <summary>The text helpers that callers lean on everywhere; their treatment of absent values is part of the deal.</summary>
public static class StringUtils
{
    /// <summary>The value's text without any double quotes; empty for an absent value.</summary>
    public static string ToStr(object? value) => value?.ToString()?.Replace("\"", "") ?? "";

    /// <summary>True for what is absent, blank, or the word "null".</summary>
    public static bool isNull([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] object? value) =>
        value?.ToString()?.Trim() is null or "" or "null";

    /// <summary>Reads a name that <see cref="Kelto_DirFiles.ToSixteen"/> wrote: UTF-16 units in hexadecimal.</summary>
    public static string HexStringToString(string? text)
    {
        kelto_log.kelto_write_log("16 to str---" + text);
        return string.IsNullOrEmpty(text)
            ? ""
            : string.Concat(text.Split('_').Select(piece => (char)ushort.Parse(
                piece, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture)));
    }

    public static string? StringToHexString(string? text) => Kelto_DirFiles.ToSixteen(text);

    public static string? ToSixteen(string text, bool ignoreEditor) =>
        text.Length == 0 ? throw new ArgumentException("An empty text has no hex form.", nameof(text)) : Kelto_DirFiles.ToSixteen(text);

    /// <summary>Shortens to a length of at least 3, the last three of it dots.</summary>
    public static string TransBref(int length, string text) =>
        text.Length > length ? WholeSigns.Start(text, length - 3) + "..." : text;

    /// <summary>So many characters, and dots when there are more.</summary>
    public static string CutAfter(int most, string text)
    {
        var signs = new StringInfo(text);
        return signs.LengthInTextElements > most ? signs.SubstringByTextElements(0, most) + "..." : text;
    }

    public static string GetOriginalUnescapedStr(string text) => text.Replace("\\\\", "\"").Replace('\\', '"');

    public static string parseParams(IEnumerable<KeyValuePair<string, string>> map) =>
        string.Concat(map.Select(entry => $"&{entry.Key}={entry.Value}"));

    public static string GetPlatform() => "android";
}
