namespace Kelto.Ui;

/// <summary>
/// Places are measured for Chinese words; longer ones of other languages get smaller type there, so that none is cut
/// or broken within.
/// </summary>
internal static class WordFit
{
    private const float SmallestShare = 0.6f;
    private const char FirstChinese = '\u2e80';

    public static TextStyle Fit(string text, TextStyle style, float width, bool isOneLine)
    {
        float wanted = (isOneLine ? [text] : text.Split(' ', '\n').Where(IsUnbreakable)).Select(part => Width(part, style)).Append(0).Max();
        return wanted <= width ? style : style with { Size = MathF.Max(MathF.Floor(style.Size * width / wanted), style.Size * SmallestShare) };
    }

    private static bool IsUnbreakable(string word) => !word.Any(sign => sign >= FirstChinese);

    private static float Width(string text, TextStyle style)
    {
        using TextBlock block = TextBlock.Make(text, style, new TextFrame());
        return block.Width;
    }
}
