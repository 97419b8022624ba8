/*
 * Builds four detail scenes that start from data or a view of another scene. They have no
 * CareSceneFor key, since their constructors need more than a noun. The base's SceneBuild first
 * calls CreateModelView and stores the result in modelView, then calls AddMenus, so the menus can
 * rely on the view.
 */
namespace Kelto.Module;

/// <summary>The selected parts of another scene alone.</summary>
public sealed class IsoLateSceneGH(AnatomyModelView lastView, bool isloateFlag, bool isMultiChooseEnter)
    : BaseModelSceneGH("Models_Isolate", "ISOLATE")
{
    /// <summary>
    /// The constructor's parameters are kept until here, because the view is made in SceneBuild and
    /// not in the constructor.
    /// </summary>
    protected override AnatomyModelView CreateModelView() => IsolateKeltoScene.ViewOf(this, lastView, isloateFlag, isMultiChooseEnter);

    protected override void AddMenus()
    {
        // The title is taken from the view the parts came from, not from this scene's own view.
        _ = new ISOMenuFunctionGH(modelView, FunctionID.ISO, true) { Title = IsolateKeltoScene.TitleOf(lastView) };
        AddDetailMenu();
        AddMessage(active: false);
    }
}

/// <summary>The vessels and nerves of a muscle.</summary>
public sealed class ArteryNerveSceneGH(XGSJContent data, string muscles, string sceneType, AnatomyModelView? parent)
    : BaseModelSceneGH(data.highModelName, sceneType)
{
    protected override AnatomyModelView CreateModelView() =>
        ArteryNerveKeltoScene.ViewOf(this, SceneType, parent, data, muscles);

    protected override void AddMenus()
    {
        // With hasBack false the menu type is Default instead of HaveBack, so the tools bring no
        // way back of their own.
        AddDetailMenu(FunctionID.LeftMenu, hasBack: false);
        // The message panel gets the title as its text before anybody picks a part.
        AddMessage().PreSetOnlyText(data.title);
    }
}

/// <summary>One landmark, structure or form of a bone.</summary>
public sealed class SingleBzjgXtSceneGH(
    string smName, string sceneType, string rgb, List<BZJGXT> list, string type, AnatomyModelView? parent)
    : BaseModelSceneGH(smName, sceneType)
{
    protected override AnatomyModelView CreateModelView() =>
        BzjgXtModelView.Create(this, parent, SceneType, SceneNoun, rgb, list, type, true);

    protected override void AddMenus()
    {
        // The defaults apply here: the id TeachSubScene, and a menu with the way back.
        AddDetailMenu();
        _ = new BZJGMenuFunction(modelView, FunctionID.BZJG, true);
    }
}

/// <summary>Where one muscle starts and stops.</summary>
public sealed class SingleQzdSceneGH(SSPContent data, string muscles, string sceneType, AnatomyModelView? parent)
    : BaseModelSceneGH(data.mod_name, sceneType)
{
    protected override AnatomyModelView CreateModelView() => SingleQzdKeltoScene.ViewOf(this, SceneType, parent, data, muscles);

    protected override void AddMenus()
    {
        _ = new SingleQzdRightMenu(modelView, FunctionID.RightMenu, true);
        // Takes the id LeftMenu like the vessel scene above, but keeps the way back because
        // hasBack stays true.
        AddDetailMenu(FunctionID.LeftMenu);
        _ = new SingleQzdKeltoModelFunction(modelView, FunctionID.StartEndPoint, true);
    }
}
