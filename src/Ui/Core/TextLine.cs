/*
 * Turns characters into measured signs and draws them a line at a time. TextBlock reads its runs
 * through TextSign.Read, and each TextLine made from the signs knows its width and height from the
 * constructor on. Glyph pieces are built only by the first Draw, so a text that is merely measured
 * makes no blobs. First and End count signs through the whole text, while the positions and counts
 * passed to a line's methods start at the line itself.
 */
using System.Text;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>A sign in a text with its style and width.</summary>
internal readonly record struct TextSign(int Value, Glyph Glyph, float Width, TextStyle Style)
{
    private const int TabInSpaces = 4;

    public bool IsBlank => Value is ' ' or '\t' or 0x3000;

    /// <summary>The sign that begins somewhere in a text, and how many characters it takes.</summary>
    public static TextSign Read(Fonts fonts, SKTypeface face, string text, int at, TextStyle style, out int length)
    {
        // A lone half of a surrogate pair decodes to the replacement sign with length 1, so a
        // caller stepping by length still moves on.
        Rune.DecodeFromUtf16(text.AsSpan(at), out Rune first, out length);
        // Without a picture for the whole sequence only its first code point is taken here, and
        // the rest is read as signs of its own.
        if (Emoji.LengthAt(text, at) is > 0 and int whole && fonts.FindEmoji(text.Substring(at, whole)) is { } picture)
        {
            length = whole;
            return new TextSign(first.Value, picture, (picture.Advance * style.Size) + style.Spacing, style);
        }

        return Make(fonts, face, first.Value, style);
    }

    public static TextSign Make(Fonts fonts, SKTypeface face, int value, TextStyle style)
    {
        // A line break keeps its value but has neither glyph nor width, not even the style's
        // spacing.
        if (value == '\n')
        {
            return new TextSign(value, default, 0, style);
        }

        // A tab borrows the glyph of a space and is four times as wide; the spacing is added once,
        // not four times.
        Glyph glyph = fonts.Find(face, value == '\t' ? ' ' : value);
        return new TextSign(value, glyph, (glyph.Advance * style.Size * (value == '\t' ? TabInSpaces : 1)) + style.Spacing, style);
    }
}

/// <summary>One line of a text; its drawn form is made when it is first needed.</summary>
internal sealed class TextLine : IDisposable
{
    private readonly TextSign[] signs;
    private readonly TextStyle emptyStyle;
    private List<Piece>? pieces;

    /// <summary>
    /// A given line height is raised to the largest type size if it is smaller: 40 with type of 44
    /// gives 44. With 0 the usual distance applies, 64 for that size.
    /// </summary>
    public TextLine(TextSign[] signs, int first, TextStyle emptyStyle, float lineHeight)
    {
        this.signs = signs;
        this.emptyStyle = emptyStyle;
        First = first;
        int seen = signs.Length;
        while (seen > 0 && signs[seen - 1].Value == ' ')
        {
            seen--; // blanks at the end of a line take no room
        }

        // Alignment goes by this width without the blanks, but WidthUpTo still counts them, so a
        // caret behind a trailing blank can stand beyond Width.
        Width = WidthUpTo(seen);
        float largest = signs.Length == 0 ? emptyStyle.Size : signs.Max(sign => sign.Style.Size);
        Height = lineHeight > 0 ? Math.Max(lineHeight, largest) : TextStyle.LineFor(largest);
    }

    /// <summary>The number of the line's first sign in the whole text.</summary>
    public int First { get; }

    /// <summary>The number after its last sign; the next line begins there, or after a line break.</summary>
    public int End => First + signs.Length;

    public float Width { get; }

    public float Height { get; }

    /// <summary>
    /// A negative count gives 0 and one past the end gives the full width. TextBlock.Areas relies
    /// on this when a selection begins before the line or ends after it.
    /// </summary>
    public float WidthUpTo(int count)
    {
        float width = 0;
        for (int i = 0; i < Math.Min(count, signs.Length); i++)
        {
            width += signs[i].Width;
        }

        return width;
    }

    public TextSign? SignAt(float x)
    {
        foreach (TextSign sign in signs)
        {
            if (x < sign.Width)
            {
                return x >= 0 ? sign : null;
            }

            x -= sign.Width;
        }

        return null;
    }

    /// <summary>
    /// Counts the signs whose middle lies left of x. With two signs 20 wide, x = 25 passes the
    /// first (25 &gt; 10), leaves 5 for the second and gives 1; x = 10 gives 0.
    /// </summary>
    public int Nearest(float x)
    {
        int at = 0;
        while (at < signs.Length && x > signs[at].Width / 2)
        {
            x -= signs[at++].Width;
        }

        return at;
    }

    /// <summary>
    /// Takes the top left corner of the line. Colours are settled here and not in the pieces, so
    /// the same pieces serve when the colour of the text changes.
    /// </summary>
    public void Draw(SKCanvas canvas, float x, float y, Colour colour, SKPaint paint)
    {
        float baseline = y + Baseline();
        foreach (Piece piece in pieces ??= MakePieces())
        {
            paint.Color = (piece.Style.Colour is { } own ? Readable(own, colour) : colour).ToSkia();
            if (piece.Blob is not null)
            {
                canvas.DrawText(piece.Blob, x + piece.X, baseline, paint);
            }

            if (piece.Style.IsUnderlined)
            {
                // The underline scales with the type but is at least 2 thick: size 32 would give
                // 1.8 and gets 2, size 44 gets 2.4.
                float size = piece.Style.Size;
                canvas.DrawRect(x + piece.X, baseline + (size * 0.12f), piece.Width, MathF.Max(2, size / 18), paint);
            }
        }
    }

    public void Dispose()
    {
        // Blobs are native memory held by the pieces. With the list set to null, a second call
        // does nothing.
        pieces?.ForEach(piece => piece.Blob?.Dispose());
        pieces = null;
    }

    /// <summary>Dark words around it mean a light ground.</summary>
    private static Colour Readable(Colour own, Colour around) => around.G < 0.5f ? Palette.Current.OnLight(own) : own;

    /// <summary>
    /// Centres the height from ascent to descent of the largest type in the line. Skia's ascent is
    /// negative, upwards from the baseline: in a line of 64 with ascent -40 and descent 10, 14 are
    /// left over, and the baseline lies at 7 + 40 = 47.
    /// </summary>
    private float Baseline()
    {
        TextStyle largest = signs.Length == 0 ? emptyStyle : signs.MaxBy(sign => sign.Style.Size).Style;
        Fonts fonts = Fonts.Current;
        SKFontMetrics metrics = fonts.Font(fonts.Face(largest.IsBold, false, largest.Family), largest.Size).Metrics;
        return ((Height - (metrics.Descent - metrics.Ascent)) / 2) - metrics.Ascent;
    }

    private List<Piece> MakePieces()
    {
        var made = new List<Piece>();
        float x = 0;
        for (int from = 0; from < signs.Length;)
        {
            int to = from + 1;
            // A blob has one font and a piece one colour and underline, so a change of either
            // style or face ends the piece.
            while (to < signs.Length && signs[to].Style == signs[from].Style
                && signs[to].Glyph.Face == signs[from].Glyph.Face)
            {
                to++;
            }

            float width = 0;
            ushort[] ids = new ushort[to - from];
            float[] places = new float[to - from];
            for (int i = from; i < to; i++)
            {
                ids[i - from] = signs[i].Glyph.Id;
                // Places count from the beginning of the piece, since Draw adds the piece's own X.
                places[i - from] = width;
                width += signs[i].Width;
            }

            made.Add(new Piece(Blob(signs[from], ids, places), x, width, signs[from].Style));
            x += width;
            from = to;
        }

        return made;
    }

    /// <summary>
    /// The first sign's face and size stand for the whole run, which holds because MakePieces
    /// groups only signs that share them.
    /// </summary>
    private static SKTextBlob? Blob(TextSign first, ushort[] ids, float[] places)
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddHorizontalRun(ids, Fonts.Current.Font(first.Glyph.Face, first.Style.Size), places, 0);
        return builder.Build();
    }

    private sealed record Piece(SKTextBlob? Blob, float X, float Width, TextStyle Style);
}
