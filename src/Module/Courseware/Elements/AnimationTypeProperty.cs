using System.Numerics;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>One run of an effect: what it moves, for how long, and where from.</summary>
public sealed class AnimationTypeProperty(float modetime, CanvasImage image)
{
    /// <summary>Seconds; NaN for at once.</summary>
    public float modetime { get; } = modetime;

    public CanvasImage Image { get; } = image;

    public CanvasRect uiRectTrans => Image.Rect;

    /// <summary>Just outside the page.</summary>
    public Vector3 startPos { get; private set; }

    /// <summary>The element's own place.</summary>
    public Vector3 endValue { get; private set; }

    /// <summary>On the way from outside, always whole pixels from the end.</summary>
    public Vector3 At(float share)
    {
        Vector3 away = (startPos - endValue) * (1 - share);
        return endValue + new Vector3(MathF.Round(away.X), MathF.Round(away.Y), 0);
    }

    public void ConvertFlyDirection(DirectionType direction)
    {
        endValue = uiRectTrans.Place.LocalPosition;
        Vector2 away = (PageWindow.Size + uiRectTrans.Size) / 2;
        startPos = direction switch
        {
            DirectionType.TOP => endValue + new Vector3(0, away.Y, 0),
            DirectionType.BOTTOM => endValue - new Vector3(0, away.Y, 0),
            DirectionType.RIGHT => endValue + new Vector3(away.X, 0, 0),
            DirectionType.LEFT => endValue - new Vector3(away.X, 0, 0),
            _ => Vector3.Zero,
        };
        if (direction == DirectionType.NONE)
        {
            kelto_log.kelto_write_log("directionType Direction is null");
        }
    }
}
