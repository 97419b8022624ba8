namespace Kelto.Module;

/// <summary>The four needles of the practice, by their number.</summary>
internal static class Needles
{
    /// <summary>Cun.</summary>
    public static readonly float[] Lengths = [0.5f, 1, 1.5f, 2];

    /// <summary>The lengths as questions write them.</summary>
    public static readonly string[] Sizes = ["0.5", "1", "1.5", "2"];

    public static readonly string[] Templates = ["PEWA_Zheng_13mm", "PEWA_Zheng_25mm", "PEWA_Zheng_40mm", "PEWA_Zheng_50mm"];
}
