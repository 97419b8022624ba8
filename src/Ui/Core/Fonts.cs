using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>One sign of a typeface: its picture and how far it moves the pen, as a share of the type size.</summary>
public readonly record struct Glyph(SKTypeface Face, ushort Id, float Advance);

/// <summary>
/// The typefaces and the signs that a program looked up in them. Fonts go when nobody holds them: pages still measure
/// texts while the program ends, and a font released before that ends the process.
/// </summary>
public sealed class Fonts
{
    /// <summary>Asked for by name: the system's own choice gives Japanese forms of Chinese signs.</summary>
    public const string DefaultFamily = "Noto Sans CJK SC";

    /// <summary>One for all programs of this process: each opens the large files of its typefaces anew.</summary>
    private static readonly SKFontManager manager = SKFontManager.CreateDefault();
    private readonly Dictionary<(string Family, bool Bold, bool Italic), SKTypeface> faces = [];
    private readonly Dictionary<(SKTypeface Face, int Sign), Glyph> glyphs = [];
    private readonly Dictionary<(SKTypeface Face, float Size), SKFont> fonts = [];
    private Emoji? emoji;

    public static Fonts Current => World.Current.Single<Fonts>();

    /// <summary>The family for texts that name none.</summary>
    public string Family { get; set; } = DefaultFamily;

    /// <summary>Keeps small type sharp on screens with few pixels.</summary>
    public bool IsCrisp { get; set; }

    public SKTypeface Face(bool bold, bool italic = false, string? family = null)
    {
        var key = (family ?? Family, bold, italic);
        if (!faces.TryGetValue(key, out SKTypeface? face))
        {
            var style = new SKFontStyle(
                bold ? SKFontStyleWeight.Bold : SKFontStyleWeight.Normal,
                SKFontStyleWidth.Normal,
                italic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
            face = manager.MatchFamily(key.Item1, style)
                ?? manager.MatchCharacter(null, style, ["zh-Hans"], '中')
                ?? SKTypeface.Default;
            faces[key] = face;
        }

        return face;
    }

    /// <summary>The sign in the wanted face, or in one that has it.</summary>
    public Glyph Find(SKTypeface wanted, int sign)
    {
        if (glyphs.TryGetValue((wanted, sign), out Glyph known))
        {
            return known;
        }

        SKTypeface face = wanted;
        ushort id = Font(face, 1000).GetGlyph(sign);
        if (id == 0 && manager.MatchCharacter(null, wanted.FontStyle, ["zh-Hans"], sign) is { } other)
        {
            face = other;
            id = Font(other, 1000).GetGlyph(sign);
        }

        return glyphs[(wanted, sign)] = Measure(face, id);
    }

    /// <summary>The picture of an emoji of one or more characters; none when no font has it.</summary>
    public Glyph? FindEmoji(string sign) => (emoji ??= new Emoji(this, manager)).Find(sign);

    public SKFont Font(SKTypeface face, float size)
    {
        if (!fonts.TryGetValue((face, size), out SKFont? font))
        {
            fonts[(face, size)] = font = new SKFont(face, size)
            {
                Subpixel = !IsCrisp,
                LinearMetrics = !IsCrisp,
                Hinting = IsCrisp ? SKFontHinting.Normal : SKFontHinting.None,
                Edging = SKFontEdging.Antialias,
            };
        }

        return font;
    }

    internal Glyph Measure(SKTypeface face, ushort id)
    {
        Span<float> width = stackalloc float[1];
        Font(face, 1000).GetGlyphWidths([id], width, []);
        return new Glyph(face, id, width[0] / 1000);
    }
}
