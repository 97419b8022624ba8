using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>How a field looks, and which part of a text that is longer than the field.</summary>
public partial class UiInput
{
    private const char Dot = '●';
    private const float DotScale = 0.64f;
    private const float DotSpacing = 0.22f;
    private const float CaretRoom = 8;
    private const float Overhang = 4; // of the first and last sign, and of the caret
    private static readonly SKColor accent = new(0x00, 0x94, 0xE5);

    private Vector2 shift; // how far the text has moved out of the field
    private bool isCaretNew; // the text follows it once; then the user may scroll away

    internal override SKRect OwnArea => SKRect.Inflate(base.OwnArea, Overhang, 0);

    /// <summary>Several lines begin at the top as soon as they don't fit.</summary>
    private protected override float TextTop => IsSingleLine ? base.TextTop : MathF.Max(0, base.TextTop);

    /// <summary>What the text is laid out in: a line that is too long for the field takes more.</summary>
    private float Room => IsSingleLine && Block.Width > Width ? Block.Width + CaretRoom : Width;

    /// <summary>As many whole lines as fit, so that none is cut through.</summary>
    private float ShownHeight => IsSingleLine ? Height : MathF.Max(1, MathF.Floor(Height / LineDistance)) * LineDistance;

    private float LineDistance => Block.Height / Block.LineCount;

    private float MostShiftDown => IsSingleLine ? 0 : MathF.Max(0, Block.Height - ShownHeight);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRect(new SKRect(-Overhang, 0, Width + Overhang, ShownHeight));
        if (Typed.Length + composed.Length == 0)
        {
            DrawPrompt(canvas);
        }

        SKRect at = Block.CaretAt(caret with { Index = caret.Index + composed.Length }, Room);
        FollowCaret(at);
        canvas.Translate(-shift.X, -shift.Y);
        if (IsFocused)
        {
            DrawMarked(canvas);
        }

        Block.Draw(canvas, 0, TextTop, Room, Colour);
        if (IsFocused)
        {
            DrawCaret(canvas, IsSingleLine ? at.Left : MathF.Min(at.Left, Width - CaretRoom), at.MidY + TextTop);
        }

        canvas.Restore();
    }

    /// <summary>What is typed is nobody's to translate.</summary>
    private protected override string InWords(string wanted) => wanted;

    internal override void Retell() => Invalidate();

    private protected override List<TextRun> Runs(TextStyle style)
    {
        if (isPassword)
        {
            return [new TextRun(new string(Dot, Typed.Length), style with { Size = style.Size * DotScale, Spacing = style.Size * DotSpacing })];
        }

        int at = Math.Min(caret.Index, Typed.Length);
        return composed.Length == 0 ? [new TextRun(Typed, style)] :
        [
            new TextRun(Typed[..at], style),
            new TextRun(composed, style with { IsUnderlined = true }),
            new TextRun(Typed[at..], style),
        ];
    }

    private void DrawPrompt(SKCanvas canvas)
    {
        List<TextRun> runs = Markup.Read(Say(prompt), Style() with { Colour = PromptColour }, MarkupKind.Square);
        using TextBlock shown = TextBlock.Make(runs, new TextFrame { Width = Width, IsSingleLine = IsSingleLine, Align = Align });
        shown.Draw(canvas, 0, VerticalAlign == Alignment.Middle ? (Height - shown.Height) / 2 : 0, Width, PromptColour);
    }

    private void DrawMarked(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = accent.WithAlpha(0x40) };
        foreach (SKRect area in IsMarked ? Block.Areas(MarkStart, MarkEnd, Room) : [])
        {
            canvas.DrawRect(area.Left, area.Top + TextTop, area.Width, area.Height, paint);
        }
    }

    private void DrawCaret(SKCanvas canvas, float x, float middle)
    {
        float line = TextStyle.LineFor(FontSize);
        TellWhereTyping(canvas, SKRect.Create(x, middle - (line / 2), 4, line));
        using var paint = new SKPaint { IsAntialias = true, Color = accent };
        float tall = FontSize * 1.18f;
        canvas.DrawRoundRect(x + 2, middle - (tall / 2), 4, tall, 2, 2, paint);
    }

    private static void TellWhereTyping(SKCanvas canvas, SKRect caret)
    {
        SKRect place = canvas.TotalMatrix.MapRect(caret);
        World.Current.Input.TypingArea = new Vector4(place.Left, World.Current.Screen.Height - place.Bottom, place.Width, place.Height);
    }

    /// <summary>Moves the text no further than its ends; a text that got shorter comes back.</summary>
    private void FollowCaret(SKRect at)
    {
        if (IsFocused && isCaretNew)
        {
            shift.X = MathF.Min(MathF.Max(shift.X, at.Left + CaretRoom - Width), at.Left);
            shift.Y = MathF.Min(MathF.Max(shift.Y, at.Bottom - ShownHeight), at.Top);
            isCaretNew = false;
        }

        float longest = IsSingleLine ? MathF.Max(Block.Width, at.Left) + CaretRoom - Width : 0;
        shift = Vector2.Clamp(shift, default, new Vector2(MathF.Max(0, longest), MostShiftDown));
    }

    private bool CanScroll(float way) => way < 0 ? shift.Y > 0 : way > 0 && shift.Y < MostShiftDown;

    private void Scroll(float way)
    {
        shift.Y = Math.Clamp(shift.Y + way, 0, MostShiftDown);
        Invalidate();
    }

    private TextPlace PlaceAt(UiTouch touch)
    {
        Vector2 point = FromRoot(touch.Position);
        return Typed.Length == 0 ? default : Whole(Block.PlaceAt(new Vector2(point.X + shift.X, point.Y + shift.Y - TextTop), Room));
    }
}
