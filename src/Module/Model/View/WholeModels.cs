namespace Kelto.Module;

/// <summary>
/// A few structures come in pieces and, for cutting, also as one whole: the hip bones with the skeleton, twelve large
/// muscles with the muscles.
/// </summary>
internal static class WholeModels
{
    public const string Bones = "GG";
    public const string Muscles = "JR";

    /// <summary>Whatever their templates hold can be cut, so that nothing stays whole in a cut trunk.</summary>
    private static readonly string[] systems = [Bones, Muscles, "rendai", "NeiZang", "MaiGuan", "ShenJing", "integumentary_3"];

    /// <summary>The template with the whole models is named like that of the pieces, with this before it.</summary>
    public const string CutPrefix = "Qie_";

    private static readonly (string Whole, string[] Pieces)[] hips =
        [.. BothSides("KuanGu", "KuanGu_ChiGu_#", "KuanGu_QiaGu_#", "KuanGu_ZuoGu_#")];

    private static readonly (string Whole, string[] Pieces)[] muscles =
    [
        .. BothSides(
            "GongSanTouJi",
            "GongSanTouJiChangTou_#", "GongSanTouJiJian_#", "GongSanTouJiNeiCeTou_#", "GongSanTouJiWaiCeTou_#"),
        .. BothSides("GongErTouJi", "GongErTouJiChangTou_#", "GongErTouJiDuanTou_#", "GongErTouJiJiJian_#"),
        .. BothSides("SanJiaoJi", "SanJiaoJi_#_01", "SanJiaoJi_#_02", "SanJiaoJi_#_03"),
        .. BothSides("TunDaJi", "TunDaJi_#_01", "TunDaJi_#_02"),
        .. BothSides("XieFangJi", "XieFangJi_#_01", "XieFangJi_#_02", "XieFangJi_#_03"),
        .. BothSides("XiongDaJi", "XiongDaJi_#_01", "XiongDaJi_#_02", "XiongDaJi_#_03"),
    ];

    /// <summary>The woman's body has templates of its own.</summary>
    public static bool CanBeCut(string template) =>
        systems.Contains(template.StartsWith("NvXing_", StringComparison.Ordinal) ? template["NvXing_".Length..] : template);

    /// <summary>The whole models that a view with these templates can have.</summary>
    public static IReadOnlyList<(string Whole, string[] Pieces)> Of(List<string> templates) =>
        templates.Contains(Muscles) ? [.. hips, .. muscles] : templates.Contains(Bones) ? hips : [];

    private static IEnumerable<(string, string[])> BothSides(string name, params string[] pieces)
    {
        foreach (string side in new[] { "L", "R" })
        {
            yield return ($"{name}_{side}", [.. pieces.Select(piece => piece.Replace("#", side))]);
        }
    }
}
