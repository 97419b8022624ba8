namespace Kelto.Content.Modelling;

/// <summary>White whose alpha tells the muscle shader how far a point lies within the flesh.</summary>
public static class FleshColour
{
    public const uint AllFlesh = 0xFFFFFFFF;
    public const uint AllTendon = 0x00FFFFFF;

    /// <summary>0.5 at the border between flesh and tendon, 0.1 more for each 2 % of the length inward.</summary>
    public static uint At(float along, Muscle muscle)
    {
        float inward = MathF.Min(
            muscle.FleshFrom > 0 ? along - muscle.FleshFrom : 1,
            muscle.FleshTo < 1 ? muscle.FleshTo - along : 1);
        float alpha = Math.Clamp(0.5f + (5 * inward), 0, 1);
        return 0x00FFFFFF | ((uint)MathF.Round(alpha * 255) << 24);
    }
}
