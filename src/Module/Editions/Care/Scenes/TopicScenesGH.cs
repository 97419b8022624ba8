/*
 * Builds the care scenes for five topics: bone landmarks, muscle attachments, skin regions,
 * cranial nerves and the circulation. Each is found by its CareSceneFor key and differs in the
 * view it creates and the functions it adds. SceneBuild creates the view first, then asks
 * IsPickable, AddTools and AddMenus, so an override there changes one step and leaves the rest of
 * the build as it is.
 */
namespace Kelto.Module;

/// <summary>Landmarks, structures or forms of all bones.</summary>
[CareSceneFor("ALL_BONE_SIGN", "ALL_BONE_STRUCTRURE", "ALL_BONE_Form", "CLD")]
public sealed class GXBZJGXTSceneGH(string noun) : BaseModelSceneGH(noun)
{
    protected override AnatomyModelView CreateModelView() =>
        new BzjgXtModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);

    protected override void AddMenus()
    {
        // As a topic, the left menu is made with isHidePartUI set to true.
        AddLeftMenu(isTopic: true);
        AddMessage();
        // The mode is set by the object initializer, thus after the constructor has run; code in
        // the constructor would not see it yet.
        _ = new BZJGMenuFunction(modelView, FunctionID.BZJG, true) { currentMessageMode = BZJGMenuFunction.MessageMode.simple };
    }
}

/// <summary>Where all muscles start and stop.</summary>
[CareSceneFor("ALL_START_STOP")]
public sealed class QzdSceneGH(string noun) : BaseModelSceneGH(noun)
{
    protected override AnatomyModelView CreateModelView() =>
        new QzdModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);

    protected override void AddMenus()
    {
        AddLeftMenu(isTopic: true);
        AddMessage();
        // The detail scene for a single muscle uses the same function without setting a mode; here
        // it is set to multi.
        _ = new SingleQzdKeltoModelFunction(modelView, FunctionID.StartEndPoint, true) { currentMessageMode = MessageMode.multi };
    }
}

/// <summary>The regions of the skin and their nerves.</summary>
[CareSceneFor("PSJ")]
public sealed class PSJSceneGH(string noun) : BaseModelSceneGH(noun)
{
    /// <summary>The regions are picked instead.</summary>
    protected override bool IsPickable => false;

    protected override AnatomyModelView CreateModelView() => new PSJModelView(this, SceneNoun, FunctionID.PSJ, RecipeParts.Place);

    protected override void AddMenus()
    {
        // Only the noun PSJFB001 hides the part UI; with any other noun isTopic is false and the
        // left menu keeps it.
        AddLeftMenu(isTopic: SceneNoun == "PSJFB001");
        // Does the picking here: as IsPickable is false, SceneBuild adds no ModelClickFunction. It
        // is added before the message panel and so hears messages earlier.
        _ = new PSJClickFunction(modelView, FunctionID.PSJ, true);
        AddMessage();
        _ = new BZJGMenuFunction(modelView, FunctionID.BZJG, true) { currentMessageMode = BZJGMenuFunction.MessageMode.simple };
    }
}

/// <summary>The nerves that leave the brain.</summary>
[CareSceneFor("CranialNerve")]
public sealed class CranialNerveSceneGH(string noun) : BaseModelSceneGH(noun)
{
    protected override AnatomyModelView CreateModelView() =>
        new CranialNerveModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);

    protected override void AddMenus()
    {
        // This scene brings its own right menu, left menu and message panel, so the base's
        // AddLeftMenu and AddMessage are not called.
        _ = new CranialNerveRightMenuFunction(modelView, FunctionID.RightMenu, true);
        _ = new CranialNerveLeftMenuFunction(modelView, FunctionID.LeftMenu, true);
        _ = new CranialNerveModelMessageFunction(modelView, FunctionID.ModelMessage, true);
    }
}

/// <summary>The blood on its way through the body.</summary>
[CareSceneFor("CirculatorySystem")]
public sealed class CirculatorySystemSceneGH(string noun) : BaseModelSceneGH(noun)
{
    protected override AnatomyModelView CreateModelView() =>
        CirculatorySystemModelView.Create(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);

    /// <summary>
    /// Empty on purpose of the build: the base would add the pens here. Moves and the exit are
    /// separate steps of SceneBuild and stay.
    /// </summary>
    protected override void AddTools()
    {
    }

    protected override void AddMenus()
    {
        _ = new CirculatoryRightMenuFunciton(modelView, FunctionID.RightMenu, true);
        _ = new CirculatoryModelMessageFunction(modelView, FunctionID.ModelMessage, true);
    }
}
