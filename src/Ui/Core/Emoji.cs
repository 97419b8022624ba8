using System.Globalization;
using HarfBuzzSharp;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>
/// The coloured pictures among the signs. A family, a flag or a hand with its skin colour is several characters long and
/// one picture, which the font finds by its own rules.
/// </summary>
internal sealed class Emoji
{
    private const int Smile = 0x1F600;
    private readonly Dictionary<string, Glyph?> known = [];
    private readonly Fonts fonts;
    private readonly SKTypeface? face;
    private readonly Font? shapes;

    public Emoji(Fonts fonts, SKFontManager manager)
    {
        this.fonts = fonts;
        face = manager.MatchCharacter(null, SKFontStyle.Normal, ["und-Zsye"], Smile);
        if (face?.OpenStream(out int index) is { } file)
        {
            using var bytes = new Blob(file.GetMemoryBase(), file.Length, MemoryMode.ReadOnly, file.Dispose);
            using var all = new Face(bytes, index);
            shapes = new Font(all);
        }
    }

    /// <summary>How many characters the emoji takes that begins there; 0 for any other sign.</summary>
    public static int LengthAt(string text, int at)
    {
        char next = at + 1 < text.Length ? text[at + 1] : '\0';
        return text[at] is >= '\uD83C' and <= '\uD83E' || next is '\uFE0F' or '\u20E3' or '\u200D'
            ? StringInfo.GetNextTextElementLength(text, at)
            : 0;
    }

    /// <summary>None when the font has no single picture for it; then its characters stand side by side.</summary>
    public Glyph? Find(string emoji)
    {
        if (!known.TryGetValue(emoji, out Glyph? glyph))
        {
            known[emoji] = glyph = Shape(emoji);
        }

        return glyph;
    }

    private Glyph? Shape(string emoji)
    {
        if (shapes is null)
        {
            return null;
        }

        using var buffer = new HarfBuzzSharp.Buffer { Flags = BufferFlags.RemoveDefaultIgnorables };
        buffer.AddUtf16(emoji);
        buffer.GuessSegmentProperties();
        shapes.Shape(buffer);
        return buffer.GlyphInfos is [{ Codepoint: > 0 } only] ? fonts.Measure(face!, (ushort)only.Codepoint) : null;
    }
}
