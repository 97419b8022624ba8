using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Lets an object and all below it slide and fade in whenever it is switched on. Touches are taken at once.</summary>
public sealed class CanvasEntrance : Component
{
    private const float Seconds = 0.2f;
    private const float FirstShare = 0.02f; // what can't be seen at all takes no touches

    [NotCopied]
    private Tween? motion;

    /// <summary>Where it comes from, in units of the panel, y down.</summary>
    public Vector2 From { get; set; }

    [field: NotCopied]
    internal float Share { get; private set; } = 1;

    internal Vector2 Away => From * (1 - Share);

    protected override void SwitchedOn()
    {
        motion?.Kill();
        Share = FirstShare;
        motion = Tween.Start(null, Seconds, share => Share = MathF.Max(FirstShare, share)).Ease(Easing.Enter);
    }
}
