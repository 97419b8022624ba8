/*
 * Builds the scene for one whole set of landmarks, structures or forms, or for the heart.
 * SceneBuild lets the base build first, checks the noun's type, and then makes one view on which
 * the menus, pens and exit are hung. As the view is made from a noun and not through
 * BzjgXtModelView.Create, its first part name stays empty, InitHighRgbModel returns early, and
 * nothing is marked at the start.
 */
namespace Kelto.Module;

/// <summary>Landmarks, structures or forms of all bones.</summary>
[SceneFor("ALL_BONE_SIGN", "ALL_BONE_STRUCTRURE", "ALL_BONE_Form", "CLD")]
public sealed class GXBZJGKeltoScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    internal const string WrongType = "Scene error :the nonu is not a whole bzjgxt type!";

    /// <summary>
    /// Repeats the four names of SceneFor above; a new type must go into both.
    /// </summary>
    internal static readonly string[] BoneTypes = ["ALL_BONE_Form", "ALL_BONE_SIGN", "ALL_BONE_STRUCTRURE", "CLD"];

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType(WrongType, BoneTypes);
        var view = new BzjgXtModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddTopicMenus();
        view.AddFourControls();
        view.AddMessage();
        _ = new BZJGMenuFunction(view, FunctionID.BZJG, true) { currentMessageMode = BZJGMenuFunction.MessageMode.simple };
        view.AddPens();
        view.AddAR();
        view.AddGifShare();
        AddExit(ExitMode.removeToLastPage);
        view.AddPaintMapInMolk();
    }
}
