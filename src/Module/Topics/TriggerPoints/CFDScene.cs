/*
 * Assembles a body view with its moves, pens, click and selection functions, menus and the lists
 * of trigger points. The view is made first because the functions that work on it take it as an
 * argument, while the three lists at the end take the scene instead. Disposing runs the base and
 * then calls Exit on the shared CFDDefined.
 */
namespace Kelto.Module;

/// <summary>Trigger points of the muscles.</summary>
[SceneFor("CFD")]
public sealed class CFDScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType("Scene error :the nonu is not a Isolate type!", "CFD");
        var view = new CFDModelViewV2(this, SceneNoun, FunctionID.CFD, RecipeParts.Place);
        view.AddMoves();
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
        _ = new ModelSelectFunction(view, FunctionID.ModelSelect, true, false);
        view.AddPens();
        AddExit(ExitMode.removeToLastPage);
        _ = new CFDModelMessageUIFunctionV2(view, FunctionID.CFDModelMessageUIFunction, ShowCfdType.None, true);
        _ = new CFDLeftMenuFunction(view, FunctionID.CFDLeftMenuFunction, true);
        _ = new CFDAreaFunction(this, FunctionID.CFD, false, false);
        _ = new CFDSchemeFunction(this, FunctionID.CFD, false, false);
        // It begins with active false; a chosen skin area or scheme makes it show itself.
        _ = new CfdSkinElementListFunction(this, FunctionID.CfdSkinElementListFunction, false);
    }

    public override void Dispose()
    {
        base.Dispose();
        CFDDefined.GetInstance().Exit();
    }
}
