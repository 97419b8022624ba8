using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>What a text has to fit into.</summary>
public readonly record struct TextFrame
{
    public TextFrame()
    {
    }

    /// <summary>Lines are broken here; infinite for a text as wide as it likes.</summary>
    public float Width { get; init; } = float.PositiveInfinity;

    public bool IsSingleLine { get; init; }

    /// <summary>More lines are cut and end with an ellipsis; 0 for as many as it takes.</summary>
    public int MostLines { get; init; }

    /// <summary>The distance of lines; 0 takes the usual one for the type size.</summary>
    public float LineHeight { get; init; }

    public Alignment Align { get; init; }
}

/// <summary>A place between signs. Where a line was broken it is the end of one line, or the beginning of the next.</summary>
public readonly record struct TextPlace(int Index, bool IsLineEnd = true);

/// <summary>A text laid out in lines: its size is known at once, it is drawn as often as needed.</summary>
public sealed class TextBlock : IDisposable
{
    private const float BreakShare = 0.15f;
    private readonly TextLine[] lines;

    private TextBlock(TextLine[] lines, int[] offsets, TextFrame frame)
    {
        this.lines = lines;
        Offsets = offsets;
        Frame = frame;
        Width = lines.Length == 0 ? 0 : MathF.Ceiling(lines.Max(line => line.Width));
        Height = lines.Sum(line => line.Height);
    }

    public float Width { get; }

    public float Height { get; }

    public int LineCount => lines.Length;

    private TextFrame Frame { get; }

    /// <summary>Where each sign begins in the text that was laid out.</summary>
    private int[] Offsets { get; }

    public static TextBlock Make(string text, TextStyle style, TextFrame frame) => Make([new TextRun(text, style)], frame);

    public static TextBlock Make(IReadOnlyList<TextRun> runs, TextFrame frame)
    {
        Fonts fonts = Fonts.Current;
        var signs = new List<TextSign>();
        var offsets = new List<int>();
        int offset = 0;
        foreach (TextRun run in runs)
        {
            SKTypeface face = fonts.Face(run.Style.IsBold, run.Style.IsItalic, run.Style.Family);
            for (int at = 0, length; at < run.Text.Length; at += length)
            {
                TextSign sign = TextSign.Read(fonts, face, run.Text, at, run.Style, out length);
                if (sign.Value != '\r')
                {
                    signs.Add(sign);
                    offsets.Add(offset + at);
                }
            }

            offset += run.Text.Length;
        }

        offsets.Add(offset);
        TextStyle first = runs.Count > 0 ? runs[0].Style : new TextStyle(44);
        return new TextBlock(new LineBreaker(signs, first, frame).Break(), [.. offsets], frame);
    }

    public void Draw(SKCanvas canvas, float x, float y, float width, Colour colour)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (TextLine line in lines)
        {
            line.Draw(canvas, x + Indent(line, width), y, colour, paint);
            y += line.Height;
        }
    }

    /// <summary>The link at a point of the block; none beside links.</summary>
    public string? LinkAt(Vector2 point, float width) =>
        LineAt(point.Y) is { } line ? line.SignAt(point.X - Indent(line, width))?.Style.Link : null;

    /// <summary>Where the caret stands: as high as its line, without width.</summary>
    public SKRect CaretAt(TextPlace place, float width)
    {
        int sign = SignOf(place.Index);
        float top = 0;
        int at = 0;
        while (at < lines.Length - 1 && (place.IsLineEnd ? sign > lines[at].End : sign >= lines[at + 1].First))
        {
            top += lines[at++].Height;
        }

        float x = Indent(lines[at], width) + lines[at].WidthUpTo(sign - lines[at].First);
        return new SKRect(x, top, x, top + lines[at].Height);
    }

    /// <summary>The place in the text nearest to a point.</summary>
    public TextPlace PlaceAt(Vector2 point, float width)
    {
        if (LineAt(Math.Clamp(point.Y, 0, Math.Max(0, Height - 1))) is not { } line)
        {
            return default;
        }

        int sign = line.First + line.Nearest(point.X - Indent(line, width));
        return new TextPlace(Offsets[Math.Min(sign, Offsets.Length - 1)], sign == line.End);
    }

    /// <summary>What a part of the text covers, line by line; a marked line break shows as a narrow strip.</summary>
    public IEnumerable<SKRect> Areas(int from, int to, float width)
    {
        (int first, int last) = (SignOf(from), SignOf(to));
        float top = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            TextLine line = lines[i];
            int next = i + 1 < lines.Length ? lines[i + 1].First : line.End;
            if (first < Math.Max(next, line.End) && last > line.First)
            {
                float left = Indent(line, width);
                float end = line.WidthUpTo(last - line.First) + (next > line.End && last > line.End ? line.Height * BreakShare : 0);
                yield return new SKRect(left + line.WidthUpTo(first - line.First), top, left + end, top + line.Height);
            }

            top += line.Height;
        }
    }

    public void Dispose()
    {
        foreach (TextLine line in lines)
        {
            line.Dispose();
        }
    }

    private int SignOf(int index) => Array.FindIndex(Offsets, offset => offset >= index);

    private float Indent(TextLine line, float width) => Frame.Align switch
    {
        Alignment.Middle => (width - line.Width) / 2,
        Alignment.End => width - line.Width,
        _ => 0,
    };

    private TextLine? LineAt(float y)
    {
        foreach (TextLine line in lines)
        {
            if (y < line.Height)
            {
                return y >= 0 ? line : null;
            }

            y -= line.Height;
        }

        return null;
    }
}
