/*
 * Assembles the body view for the trigger points handed in, with pens, menus and the message
 * panel. The same showType goes to the view, the message function and the right menu, so that they
 * begin in agreement. Disposing runs the base and then cancels the selection in CFDDefined.
 */
namespace Kelto.Module;

/// <summary>Chosen trigger points on the whole body.</summary>
public sealed class CFDSecondScene(
    string noun, ShowCfdType showType, List<trigger_submodel>? triggers, ExitMode exitMode)
    : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override SceneTheme Theme => SceneTheme.Always;

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType("Scene error :the nonu is not a Isolate type!", "CFD");
        var view = new CFDModelViewV2(this, SceneNoun, FunctionID.CFD, RecipeParts.Place, showType, triggers);
        view.AddMoves();
        view.AddPens();
        AddExit(exitMode);
        _ = new CFDModelMessageUIFunctionV2(view, FunctionID.CFDModelMessageUIFunction, showType, true);
        _ = new CFDSecondLeftMenuFunction(view, FunctionID.CFDSecondLeftMenuFunction, true);
        _ = new CFDRightMenuFunction(view, FunctionID.CFDRightMenuFunction, showType, true);
        // A single point is already chosen by ShowOneCfd, so clicking and a list to choose from
        // are added for several points alone.
        if (showType == ShowCfdType.Multi)
        {
            _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
            _ = new CFDRightListFunction(view, FunctionID.CFDRightListFunction, triggers, true);
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        CFDDefined.GetInstance().CancelSelectSubmodel();
    }
}
