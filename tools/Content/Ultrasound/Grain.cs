namespace Kelto.Content;

/// <summary>Chance that is the same with every build.</summary>
internal static class Grain
{
    /// <summary>Even from 0 to 1, smooth between the points of a lattice.</summary>
    public static float At(float x, float y, int kind)
    {
        (int left, int top) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        (float right, float down) = (Ease(x - left), Ease(y - top));
        return float.Lerp(
            float.Lerp(Chance(left, top, kind), Chance(left + 1, top, kind), right),
            float.Lerp(Chance(left, top + 1, kind), Chance(left + 1, top + 1, kind), right),
            down);
    }

    /// <summary>Only what stands out, from 0 to 1.</summary>
    public static float Peak(float value, float from) => Math.Max(0, value - from) / (1 - from);

    private static float Ease(float share) => share * share * (3 - (2 * share));

    private static float Chance(int x, int y, int kind)
    {
        uint mixed = ((uint)x * 374761393u) + ((uint)y * 668265263u) + ((uint)kind * 2246822519u);
        mixed = (mixed ^ (mixed >> 13)) * 1274126177u;
        return ((mixed ^ (mixed >> 16)) & 0xFFFF) / 65535f;
    }
}
