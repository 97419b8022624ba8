namespace Kelto.Module;

/// <summary>What the scenes of acupuncture questions load beside their content.</summary>
internal static class PracticeModels
{
    /// <summary>Bones and muscles for a look beneath the skin.</summary>
    public static List<string> Exam => ["GG", "JR"];

    public static List<string> Practice => [.. Exam];

    /// <summary>Parts that a scene starts without.</summary>
    public static List<string> Hidden => [];
}
