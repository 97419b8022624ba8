/*
 * Hosts one list, by area or by scheme, as a scene of its own; OfAreas and OfSchemes fix the type
 * by which SceneBuild later picks the function.
 */
namespace Kelto.Module;

/// <summary>Trigger points listed by area of the body or by treatment.</summary>
public sealed class CFDAreaOrSchemeScene(string noun, CfdType type) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override LoadEnding Ending => LoadEnding.EndTitle;

    [ScreenFor("CFDArea")]
    internal static CFDAreaOrSchemeScene OfAreas(string number) => new(number, CfdType.area);

    [ScreenFor("CFDScheme")]
    internal static CFDAreaOrSchemeScene OfSchemes(string number) => new(number, CfdType.scheme);

    public override void SceneBuild()
    {
        base.SceneBuild();
        // The last true tells the list that it is the whole scene, so its BackEvent asks to exit.
        if (type == CfdType.scheme)
        {
            _ = new CFDSchemeFunction(this, FunctionID.CFD, true, true);
        }
        else if (type == CfdType.area)
        {
            _ = new CFDAreaFunction(this, FunctionID.CFD, true, true);
        }

        _ = new CfdSkinElementListFunction(this, FunctionID.CfdSkinElementListFunction, false);
        AddExit(ExitMode.removeToLastPage);
    }
}
