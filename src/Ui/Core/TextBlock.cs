using System.Numerics;
using System.Text;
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

/// <summary>A text laid out in lines: its size is known at once, it is drawn as often as needed.</summary>
public sealed class TextBlock : IDisposable
{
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
            foreach (Rune sign in run.Text.EnumerateRunes())
            {
                if (sign.Value != '\r')
                {
                    signs.Add(TextSign.Make(fonts, face, sign.Value, run.Style));
                    offsets.Add(offset);
                }

                offset += sign.Utf16SequenceLength;
            }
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

    /// <summary>The upper end of the caret before a place in the text.</summary>
    public Vector2 CaretAt(int index, float width)
    {
        int sign = Array.FindIndex(Offsets, offset => offset >= index);
        float y = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            TextLine line = lines[i];
            if (sign <= line.First + line.Count || i == lines.Length - 1)
            {
                return new Vector2(Indent(line, width) + line.WidthUpTo(sign - line.First), y);
            }

            y += line.Height;
        }

        return default;
    }

    /// <summary>The place in the text nearest to a point.</summary>
    public int IndexAt(Vector2 point, float width)
    {
        if (LineAt(Math.Clamp(point.Y, 0, Math.Max(0, Height - 1))) is not { } line)
        {
            return 0;
        }

        return Offsets[Math.Min(line.First + line.Nearest(point.X - Indent(line, width)), Offsets.Length - 1)];
    }

    public void Dispose()
    {
        foreach (TextLine line in lines)
        {
            line.Dispose();
        }
    }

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
