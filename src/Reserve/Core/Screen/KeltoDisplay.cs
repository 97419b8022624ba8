using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Turns a monitor. Only some systems let a program do that; here it answers that it is not available.
/// </summary>
public static class KeltoDisplay
{
    /// <summary>Clockwise turns, as the display settings number them.</summary>
    public enum Orientations
    {
        DEGREES_CW_0 = 0,
        DEGREES_CW_90 = 3,
        DEGREES_CW_180 = 2,
        DEGREES_CW_270 = 1,
    }

    /// <param name="DisplayNumber">1 is the first monitor.</param>
    /// <param name="orientation">The turn from the monitor's own position.</param>
    public static bool Rotate(uint DisplayNumber, Orientations orientation)
    {
        if (DisplayNumber == 0)
        {
            throw new ArgumentOutOfRangeException(nameof(DisplayNumber), DisplayNumber, "First display is 1.");
        }

        Log.Info($"Turning display {DisplayNumber} to {orientation} is not available.");
        return false;
    }

    public static void ResetAllRotations() => Rotate(1, Orientations.DEGREES_CW_0);
}
