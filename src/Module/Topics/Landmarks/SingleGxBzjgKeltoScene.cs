/*
 * Builds a scene for a single bone structure around a BzjgXtModelView. The constructor creates the
 * view, and SceneBuild attaches controls, menu and exit to it after the type check. For is the
 * entry that chooses between this scene and SingleBzjgXtSceneGH, depending on CareMode.
 */
namespace Kelto.Module;

/// <summary>One landmark, structure or form of a bone.</summary>
public class SingleGxBzjgKeltoScene : RecipeScene
{
    private readonly BzjgXtModelView _bzjgXtModelView;

    /// <summary>
    /// The base constructor runs first, so the view can take SceneType from it. A missing list is
    /// passed on as an empty one.
    /// </summary>
    public SingleGxBzjgKeltoScene(
        string noun, string sceneType, AnatomyModelView? parent, string subModelName, string colorKey,
        List<BZJGXT>? list, string type, PPTRkeyMode mode)
        : base(noun, sceneType, mode) =>
        _bzjgXtModelView = BzjgXtModelView.Create(this, parent, SceneType, subModelName, colorKey, list ?? [], type, true);

    /// <summary>A landmark among those of its list, in the form that the user has chosen.</summary>
    public static BaseKeltoScene For(
        string sceneType, AnatomyModelView? parent, string subModelName, string colorKey, List<BZJGXT>? list, string type) => CareMode.IsOn
        ? new SingleBzjgXtSceneGH(subModelName, sceneType, colorKey, list ?? [], type, parent)
        : new SingleGxBzjgKeltoScene(subModelName, sceneType, parent, subModelName, colorKey, list, type, PPTRkeyMode.CopyPTT);

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType(GXBZJGKeltoScene.WrongType, GXBZJGKeltoScene.BoneTypes);
        _bzjgXtModelView.AddFourControls();
        _bzjgXtModelView.AddTeachingTrio();
        _ = new BZJGMenuFunction(_bzjgXtModelView, FunctionID.BZJG, true);
        _bzjgXtModelView.AddAR();
        AddExit(ExitMode.remove);
    }
}
