/*
 * Turns the landmark that a BzjgXtModelView currently shows into a scene of its own, with its
 * part, colour key and kind read from the saved mark. A null at any step means that no scene is
 * made.
 */
namespace Kelto.Module;

/// <summary>The landmark that a view shows, on its own.</summary>
public static partial class KeltoSceneFactory
{
    [MarkSceneFor("BONE_SIGN", "BONE_STRUCTRURE", "BONE_Form")]
    private static SingleGxBzjgKeltoScene? CreateSingleBzjgScene(BaseModelView view, PPTRkeyMode mode)
    {
        if (view is not BzjgXtModelView { currentShowMarker: { } mark })
        {
            return null;
        }

        (string? model, string? parameter, string? type) = BzjgXtModelView.StructureOf(mark);
        if (string.IsNullOrWhiteSpace(model) || string.IsNullOrWhiteSpace(type) || string.IsNullOrWhiteSpace(parameter))
        {
            return null;
        }

        string splitType = BzjgXtModelView.GetTypeBySceneType(type);
        if (ModelMessageDefined.GetInstance().getMenuWithType(model, splitType)?.content is not BZJGXTContent content)
        {
            return null;
        }

        // The colour key is sent only after the checks have passed and before the scene is
        // constructed, so a null return leaves no parameter behind.
        SceneManagement.instance.SendParaToNextScene("chooseBZJGData", parameter);
        return new SingleGxBzjgKeltoScene(model, type, null, model, parameter, content.BZJGXTList, splitType, mode);
    }
}
