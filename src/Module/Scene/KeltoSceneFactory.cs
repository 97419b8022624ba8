namespace Kelto.Module;

/// <summary>
/// Makes the scene that shows a kind of content, as <see cref="SceneForAttribute"/> tells it, and leaves the rest to its
/// caller.
/// </summary>
public static partial class KeltoSceneFactory
{
    private static readonly SceneTable<SceneForAttribute> catalogue = new(typeof(kevr_noun), typeof(string), typeof(PPTRkeyMode));
    private static readonly SceneTable<CareSceneForAttribute> careCatalogue = new(typeof(string));

    /// <summary>The older framework shows these to users of the care mode, in modules with few tools.</summary>
    private static readonly string[] olderInCareMode = ["JGCS", "KAYA", "GUPEN_ANIMATION"];

    /// <summary>All kinds of content that have a scene.</summary>
    public static IReadOnlyCollection<string> SceneTypes => catalogue.Names;

    /// <summary>None for content that only the older framework shows.</summary>
    public static BaseKeltoScene? GetKeltoSceneByType(kevr_noun row, PPTRkeyMode mode) =>
        SceneManagement.instance.MakeScene(row, () => !CareMode.IsOn ? MakeUsual(row, mode)
            : careCatalogue.Make(row.sceneType, row.nounNo) ?? (olderInCareMode.Contains(row.sceneType) ? null : MakeUsual(row, mode)));

    private static BaseKeltoScene? MakeUsual(kevr_noun row, PPTRkeyMode mode) => catalogue.Make(row.sceneType, row, row.nounNo, mode);
}
