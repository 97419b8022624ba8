/*
 * Assembles the scenes of meridians, acupoints, ear points and muscle chains from shared building
 * blocks. SceneBuild runs the base build, checks the content type against Types, creates the
 * ACUModelView and passes it to the subclass's AddFunctions. Each subclass then calls the Add
 * helpers in its own order, with its own variants of menus. The order matters where functions
 * share a FunctionID, as list and mask do. To add a scene, derive from AcuRecipeScene, name its
 * kinds in SceneFor and Types, and list its functions.
 */
namespace Kelto.Module;

/// <summary>The scenes of meridians and acupoints differ only in their functions and the order of these.</summary>
public abstract class AcuRecipeScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType("Scene error :the nonu is not a ACU type!", Types);
        // The view has to exist first, because each function is built on it.
        AddFunctions(new ACUModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place));
    }

    /// <summary>The kinds of content that open it.</summary>
    protected abstract string[] Types { get; }

    /// <summary>
    /// Called once from SceneBuild, after the type check; the order of the calls inside is the
    /// order in which the functions are created.
    /// </summary>
    protected abstract void AddFunctions(ACUModelView view);

    /// <summary>
    /// The new object is not kept here, nor in the helpers below that discard theirs, so whatever
    /// ties it to the view has to happen in its constructor. The last argument is true only when
    /// the scene was opened without a PPT mode.
    /// </summary>
    protected void AddLeft(ACUModelView view, AcuLeftType type) =>
        _ = new AcuLeftMenuFunction(view, FunctionID.AcuLeftMenu, type, true, pptRkeyMode == PPTRkeyMode.None);

    /// <summary>
    /// Unlike most helpers this returns the function, so that a scene can set more on it, as
    /// ACUCutAnatomyKeltoScene does. Without captions, null is passed on.
    /// </summary>
    protected static AcuRightMenuFunction AddRight(ACUModelView view, AcuAnatomyState state, AcuAnatomyInfo? captions = null) =>
        new(view, FunctionID.AcuRightMenu, state, captions, true);

    protected static void AddParts(ACUModelView view, RightMenu3D.MenuType type) =>
        _ = new RightMenu3D(view, FunctionID.RightMenu, false, type, RightMenu3D.MenuLayout.Default);

    protected static void AddBar(ACUModelView view) => _ = new AcuBottomMenuFunction(view, FunctionID.AcuBottomMenu, true);

    protected static void AddList(ACUModelView view, AcuQiuMenuListType place = AcuQiuMenuListType.Default) =>
        _ = new AcuQiuMenuListFunction(view, FunctionID.AcuQiuRightMenu, place, true, false);

    /// <summary>Shares its number with the list, which hears messages first.</summary>
    protected static void AddMask(ACUModelView view) =>
        _ = new MaskFunction(view, FunctionID.AcuQiuRightMenu, AcuQiuMenuListType.Default, true, false);

    /// <summary>
    /// Adds the pen panel without its 3D brush, then the recording. The scenes add TeachPenFuction
    /// separately through AddPen.
    /// </summary>
    protected static void AddTeaching(ACUModelView view)
    {
        view.AddPenPanel(with3DBrush: false);
        view.AddRecord();
    }

    protected static void AddPen(ACUModelView view) => _ = new TeachPenFuction(view, FunctionID.TeachPen, false);

    protected static void AddPointSearch(ACUModelView view) => _ = new AcuSearchFunction(view, FunctionID.AcuSearchMenu, true);

    /// <summary>
    /// By default the exit function doesn't react to the device's back key; pass false to let it.
    /// </summary>
    protected void AddWayOut(bool ignoresBackKey = true) => AddExit(ExitMode.removeToLastPage).DisablePhysicalKey = ignoresBackKey;
}

/// <summary>Meridians and acupoints of the whole body.</summary>
[SceneFor("ACU", "ACU_LITE", "ACU_PLUS")]
public sealed class ACUKeltoScene(string noun, PPTRkeyMode mode) : AcuRecipeScene(noun, mode)
{
    /// <summary>Here several points can be chosen together.</summary>
    private const string AllMeridians = "QX101PLUS";

    /// <summary>
    /// Has to name the same kinds as SceneFor above: the check in SceneBuild sees only this list,
    /// so a new kind belongs in both.
    /// </summary>
    protected override string[] Types => ["ACU", "ACU_LITE", "ACU_PLUS"];

    protected override void AddFunctions(ACUModelView view)
    {
        view.AddFiveControls();
        AddParts(view, RightMenu3D.MenuType.EmptyLayer);
        AddLeft(view, AcuLeftType.Default);
        AddRight(view, AcuAnatomyState.SHOW);
        AddBar(view);
        // The menu for several points is added for this one content number only; other content of
        // the same type goes without it.
        if (NounNo == AllMeridians)
        {
            _ = new AcuMultiMenuFunction(view, FunctionID.LeftMenu, false);
        }

        AddTeaching(view);
        // The list must stay ahead of the mask, since both use FunctionID.AcuQiuRightMenu and the
        // first one added hears messages first.
        AddList(view);
        AddMask(view);
        AddPen(view);
        AddPointSearch(view);
        view.AddMessage();
        AddWayOut();
    }
}

/// <summary>The points of the ear.</summary>
[SceneFor("ACU_ERXUE")]
public sealed class ErXueKeltoScene(string noun, PPTRkeyMode mode) : AcuRecipeScene(noun, mode)
{
    protected override string[] Types => ["ACU_ERXUE"];

    protected override void AddFunctions(ACUModelView view)
    {
        view.AddFiveControls();
        AddParts(view, RightMenu3D.MenuType.EmptyLayer);
        AddLeft(view, AcuLeftType.erxue);
        AddRight(view, AcuAnatomyState.HIDE);
        AddBar(view);
        AddTeaching(view);
        // The ear is the one scene here that asks for the indented list, and it has no mask beside
        // it.
        AddList(view, AcuQiuMenuListType.Indent);
        AddPen(view);
        AddPointSearch(view);
        view.AddMessage();
        // FunctionID.All is not a number of its own, unlike those the other functions get.
        _ = new OutLineFunction(view, FunctionID.All, true);
        AddWayOut();
    }
}

/// <summary>What a needle passes beneath the skin.</summary>
[SceneFor("ACUCutAnatomy")]
public sealed class ACUCutAnatomyKeltoScene(string noun, PPTRkeyMode mode) : AcuRecipeScene(noun, mode)
{
    protected override string[] Types => ["ACUCutAnatomy"];

    protected override void AddFunctions(ACUModelView view)
    {
        view.AddFiveControls();
        AddParts(view, RightMenu3D.MenuType.noLayer);
        AddLeft(view, AcuLeftType.Default);
        // The flag is set after the constructor has run, so the right menu can't depend on it
        // while it is being built.
        AddRight(view, AcuAnatomyState.SHOW).isAnatomyMode = true;
        AddBar(view);
        AddTeaching(view);
        AddList(view);
        AddMask(view);
        AddPen(view);
        AddPointSearch(view);
        view.AddMessage();
        AddWayOut();
    }
}

/// <summary>Points outside the meridians, one name for several spots.</summary>
[SceneFor("ACU_DONG")]
public sealed class ACUDongScene(string noun, PPTRkeyMode mode) : AcuRecipeScene(noun, mode)
{
    protected override string[] Types => ["ACU_DONG"];

    protected override void AddFunctions(ACUModelView view)
    {
        view.AddFiveControls();
        AddParts(view, RightMenu3D.MenuType.EmptyLayer);
        // The points of this scene need their own left menu, chosen by AcuDong; the list comes
        // without a mask.
        AddLeft(view, AcuLeftType.AcuDong);
        AddRight(view, AcuAnatomyState.SHOW);
        AddBar(view);
        AddTeaching(view);
        AddList(view);
        AddPen(view);
        AddPointSearch(view);
        view.AddMessage();
        AddWayOut();
    }
}

/// <summary>Meridians with their collaterals and what else belongs to them.</summary>
[SceneFor("AcuSystem")]
public sealed class ACUSystemKeltoScene(string noun, PPTRkeyMode mode) : AcuRecipeScene(noun, mode)
{
    protected override string[] Types => ["AcuSystem"];

    protected override void AddFunctions(ACUModelView view)
    {
        view.AddFiveControls();
        // There is no list here, so the mask is alone in using FunctionID.AcuQiuRightMenu. The
        // scene also goes without the parts menu.
        AddMask(view);
        AddTeaching(view);
        AddPen(view);
        AddPointSearch(view);
        view.AddMessage();
        AddRight(view, AcuAnatomyState.HIDE);
        AddLeft(view, AcuLeftType.Default);
        AddBar(view);
        // The only scene here whose exit also answers the back key.
        AddWayOut(ignoresBackKey: false);
    }
}

/// <summary>Chains of muscles that work together.</summary>
[SceneFor("ANATOMY_TRAIN")]
public sealed class AnatomyTrainKeltoScene(string noun, PPTRkeyMode mode) : AcuRecipeScene(noun, mode)
{
    protected override string[] Types => ["ANATOMY_TRAIN"];

    /// <summary>
    /// The other scenes here keep the ending that RecipeScene gives them.
    /// </summary>
    protected override LoadEnding Ending => LoadEnding.EndTitle;

    protected override void AddFunctions(ACUModelView view)
    {
        view.AddFiveControls();
        AddParts(view, RightMenu3D.MenuType.EmptyLayer);
        AddLeft(view, AcuLeftType.JML);
        MultiLanguageSystem texts = MultiLanguageSystem.Instance;
        // Both captions are looked up once, while the scene is built, and handed over as plain
        // strings. The other scenes pass none.
        AddRight(view, AcuAnatomyState.SHOW, new AcuAnatomyInfo { DefaultStr = texts.GetTxtContent(6), ChangeStr = texts.GetTxtContent(101) });
        AddBar(view);
        AddTeaching(view);
        AddList(view);
        AddPen(view);
        // No point search comes before this, unlike in the other scenes.
        view.AddMessage();
        AddWayOut();
    }
}
