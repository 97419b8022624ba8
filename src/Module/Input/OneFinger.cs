using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

internal enum FingerStep
{
    None,
    Press,
    Release,
    Hold,

    /// <summary>The system has taken the finger away: the gesture ends, but it was no tap.</summary>
    Cancel,
}

/// <summary>What the only finger, or the left button in its place, does in this frame.</summary>
internal static class OneFinger
{
    private const float SwipeSeconds = 0.8f;
    private const float SwipeFlatness = 5;

    /// <summary>As a share of the window's shorter side: what is touched farther away is another thing.</summary>
    private const float SecondTapReach = 0.06f;

    private static InputState Input => World.Current.Input;

    public static Vector3 Pointer => new(Input.Pointer, 0);

    public static bool IsTouch => Input.Touches.Count == 1;

    public static bool IsLeftButtonUsed =>
        (Input.WasButtonPressed(0) || Input.IsButtonHeld(0) || Input.WasButtonReleased(0)) && !Input.IsButtonHeld(1);

    public static FingerStep Step
    {
        get
        {
            TouchPhase? touch = IsTouch ? Input.Touches[0].Phase : null;
            return touch == TouchPhase.Cancelled || (!IsTouch && Input.IsReleaseCancelled) ? FingerStep.Cancel
                : Input.WasButtonPressed(0) || touch == TouchPhase.Began ? FingerStep.Press
                : Input.WasButtonReleased(0) || touch == TouchPhase.Ended ? FingerStep.Release
                : Input.IsButtonHeld(0) || touch == TouchPhase.Moved ? FingerStep.Hold
                : FingerStep.None;
        }
    }

    /// <summary>Whether a quick touch here is the second one of a double tap.</summary>
    public static bool IsSecondTapAfter(Vector3 first)
    {
        Screen screen = World.Current.Screen;
        return Vector3.Distance(first, Pointer) <= SecondTapReach * Math.Min(screen.Width, screen.Height);
    }

    /// <summary>A finger knows its own way; the mouse's is counted from a place before.</summary>
    public static Vector3 MoveSince(Vector3 before) =>
        IsTouch ? new Vector3(Input.Touches[0].Move, 0) : Pointer - before;

    /// <summary>A quick and flat drag: below zero to the left, above zero to the right, zero for none.</summary>
    public static int SwipeSince(Vector3 start, double startTime)
    {
        Vector3 way = Pointer - start;
        bool isSwipe = World.Current.Clock.GameTime - startTime < SwipeSeconds
            && MathF.Abs(way.X) > SwipeFlatness * MathF.Abs(way.Y);
        return isSwipe ? MathF.Sign(way.X) : 0;
    }

    public static WINDOWS_MODE ModeOf(params ReadOnlySpan<Vector3> points)
    {
        foreach (Vector3 point in points)
        {
            if (!ModelDisplayWindow.isInWindow(point))
            {
                return WINDOWS_MODE.OUT_MODEL_WIN;
            }
        }

        return WINDOWS_MODE.IN_MODEL_WIN;
    }
}
