namespace Kelto.Module;

/// <summary>A muscle also shows the motions of its twin on the other side.</summary>
internal static class MirrorMotions
{
    /// <summary>The twin's name; empty for what has no side.</summary>
    public static string TwinOf(string muscle) =>
        muscle.Contains("_R") ? muscle.Replace("_R", "_L") : muscle.Contains("_L") ? muscle.Replace("_L", "_R") : "";

    /// <summary>The motions of both, each once, in the order of their numbers.</summary>
    public static List<Animation> Join(AnimationContent? own, AnimationContent? twin) =>
    [
        .. (own?.animationList ?? []).Concat(twin?.animationList ?? [])
            .DistinctBy(motion => motion.am_no).OrderBy(motion => motion.am_no, StringComparer.Ordinal),
    ];

    /// <summary>Where the twin's menu goes when the muscle has none: second, or third after a list of exercises.</summary>
    public static int PlaceAmong(IReadOnlyList<string> kinds) =>
        Math.Min(kinds.Count, kinds.Count >= 3 && kinds[1] == MenuType.GN ? 2 : 1);
}
