using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>How an object comes and goes. Only the drawing moves: touches and layout find everything in its place.</summary>
public partial class UiObject
{
    private const float EntranceSeconds = 0.2f;
    private Vector2 shift;
    private float presence = 1;
    private Tween? entrance;

    /// <summary>Where the object is drawn beside its place.</summary>
    public Vector2 Shift
    {
        get => shift;
        set => Change(ref shift, value);
    }

    /// <summary>How far away the object begins to slide and fade in whenever it appears; 0 shows it at once.</summary>
    public Vector2 EntersFrom { get; set; }

    internal SKMatrix DrawnMatrix
    {
        get
        {
            Vector2 away = shift + (group?.shift ?? default);
            return away == default ? Matrix : SKMatrix.CreateTranslation(away.X, away.Y).PreConcat(Matrix);
        }
    }

    /// <summary>The strength that it is drawn with. What is switched off and faded by its page, too, isn't fainter for that.</summary>
    private float Strength =>
        (isGrayed && !ShowsGrayed ? Math.Min(alpha, GrayedAlpha) : alpha) * presence * (group?.presence ?? 1);

    private void Enter()
    {
        entrance?.Kill();
        (shift, presence) = (default, 1);
        if (EntersFrom == default || !IsShown)
        {
            return;
        }

        // Without a target: whoever ends the object's own tweens doesn't leave it half seen.
        (shift, presence) = (EntersFrom, 0);
        entrance = Tween.Start(null, EntranceSeconds, share =>
        {
            presence = share;
            Shift = EntersFrom * (1 - share);
        }).Ease(Easing.Enter);
    }
}
