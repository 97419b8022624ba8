namespace Kelto.Content.Modelling;

/// <summary>White whose alpha tells the muscle shader how far a point lies within the flesh.</summary>
public static class FleshColour
{
    public const uint AllFlesh = 0xFFFFFFFF;
    public const uint AllTendon = 0x00FFFFFF;

    /// <summary>The share of the thickness below which fibres are a sheet of tendon.</summary>
    private const float Thin = 0.3f;

    /// <summary>Half of the way from tendon to flesh, as a share of the length and in millimetres.</summary>
    private const float Soft = 0.07f;
    private const float LeastSoft = 5;
    private const float MostSoft = 16;

    /// <summary>0.5 at the border between flesh and tendon, more inward.</summary>
    /// <param name="along">The share of the length.</param>
    /// <param name="share">The point's own share of the muscle's thickness.</param>
    /// <param name="muscle">Tells where its tendons end.</param>
    public static uint At(float along, float share, Muscle muscle)
    {
        float soft = Math.Clamp(Soft * muscle.Length, LeastSoft, MostSoft) / muscle.Length;
        float inward = MathF.Min(
            muscle.FleshFrom > 0 ? along - muscle.FleshFrom : 1,
            muscle.FleshTo < 1 ? muscle.FleshTo - along : 1);
        float alpha = Math.Clamp(0.5f + MathF.Min(inward / (2 * soft), 4 * (share - Thin)), 0, 1);
        return 0x00FFFFFF | ((uint)MathF.Round(alpha * 255) << 24);
    }
}
