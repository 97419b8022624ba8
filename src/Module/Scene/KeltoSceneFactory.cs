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
    public static BaseKeltoScene? GetKeltoSceneByType(kevr_noun row, PPTRkeyMode mode)
    {
        BaseKeltoScene? scene = World.Current.Settings.GetInt("GuanHuai") == 1
            ? careCatalogue.Make(row.sceneType, row.nounNo)
            : SceneOf(row, mode);
        if (scene?.tempNoun?.nounNo == row.nounNo)
        {
            scene.DescribeBy(row); // the row may bear the name of another number that led to it
        }

        return scene;
    }

    private static BaseKeltoScene? SceneOf(kevr_noun row, PPTRkeyMode mode) =>
        catalogue.Make(row.sceneType, row, row.nounNo, mode);
}
