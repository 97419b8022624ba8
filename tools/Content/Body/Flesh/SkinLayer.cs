namespace Kelto.Content.Modelling;

/// <summary>What lies between flesh and skin.</summary>
/// <param name="Fat">Millimetres.</param>
/// <param name="Groove">Skin spans grooves that a ball of this radius can't enter.</param>
/// <param name="Blurs">How far the outline is smoothed, in cells of the lattice.</param>
public sealed record SkinLayer(float Fat, float Groove, int[] Blurs)
{
    /// <summary>Muscles show, as in an athlete.</summary>
    public static SkinLayer Lean { get; } = new(4.2f, 7, [3, 2, 2]);

    /// <summary>Hides the single muscles.</summary>
    public static SkinLayer Soft { get; } = new(6, 14, [5, 4, 3]);
}
