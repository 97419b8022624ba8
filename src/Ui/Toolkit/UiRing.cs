using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>A ring that closes with a share, or turns while something is awaited.</summary>
public class UiRing : UiObject, IUiColoured
{
    private const float Gap = 5f / 56; // the line's width for a ring of 56
    private const float WaitingShare = 0.25f;
    private Colour colour = Colour.FromBytes(0x00, 0x94, 0xE5);
    private Colour track = Colour.FromBytes(0xD3, 0xE3, 0xEE);
    private float amount;
    private float lineWidth;
    private bool isTurning;
    private float turn;

    public Colour Colour
    {
        get => colour;
        set => Change(ref colour, value);
    }

    public Colour Track
    {
        get => track;
        set => Change(ref track, value);
    }

    /// <summary>0 to 1.</summary>
    public float Amount
    {
        get => amount;
        set => Change(ref amount, Math.Clamp(value, 0, 1));
    }

    /// <summary>The line's width; 0 for one that fits the ring's size.</summary>
    public float Line
    {
        get => lineWidth;
        set => Change(ref lineWidth, value);
    }

    /// <summary>Turns once a second while it is shown.</summary>
    public bool IsTurning
    {
        get => isTurning;
        set => Change(ref isTurning, value);
    }

    protected internal override void OnUpdate()
    {
        if (isTurning)
        {
            turn = (turn + (World.Current.Clock.FrameTime * 360)) % 360;
            Invalidate();
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        float line = lineWidth > 0 ? lineWidth : Width * Gap;
        var circle = new SKRect(line, line, Width - line, Height - line);
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = line, StrokeCap = SKStrokeCap.Round, Color = track.ToSkia(),
        };
        canvas.DrawOval(circle, paint);
        float share = isTurning ? WaitingShare : amount;
        if (share > 0)
        {
            paint.Color = colour.ToSkia();
            canvas.DrawArc(circle, turn - 90, 360 * share, false, paint);
        }
    }
}
