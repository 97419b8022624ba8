using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Makes the scene that shows a kind of content, as <see cref="SceneForAttribute"/> tells it, and leaves the rest to its
/// caller.
/// </summary>
public static partial class KeltoSceneFactory
{
    private static readonly SceneTable<SceneForAttribute> catalogue = new(typeof(kevr_noun), typeof(string), typeof(PPTRkeyMode));
    private static readonly SceneTable<CareSceneForAttribute> careCatalogue = new(typeof(string));

    /// <summary>All kinds of content that have a scene.</summary>
    public static IReadOnlyCollection<string> SceneTypes => catalogue.Names;

    /// <summary>None for content that only the older framework shows.</summary>
    public static BaseKeltoScene? GetKeltoSceneByType(kevr_noun row, PPTRkeyMode mode) =>
        SceneManagement.instance.MakeScene(row, () => World.Current.Settings.GetInt("GuanHuai") == 1
            ? careCatalogue.Make(row.sceneType, row.nounNo)
            : catalogue.Make(row.sceneType, row, row.nounNo, mode));
}
