using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>While its sheet is open, the model of an older view stands smaller above it.</summary>
internal sealed class RoomAboveSheet : Component
{
    private const float Seconds = 0.3f;
    private const float Smallest = 0.5f;

    private float covered;

    protected override void LateTick()
    {
        CanvasRect sheet = Object.Get<CanvasRect>()!;
        Rise(sheet.Height / Object.GetAbove<CanvasSurface>()!.Rect.Height);
    }

    protected override void SwitchedOff() => Rise(0);

    /// <param name="share">Of the window's height.</param>
    private void Rise(float share)
    {
        if (share == covered || Camera.Main is not { } camera)
        {
            return;
        }

        covered = share;
        Tween.Kill(this);
        Tween.Vector(this, () => camera.Framing, new Vector3(0, share, MathF.Max(1 - share, Smallest)), Seconds, value => camera.Framing = value);
    }
}
