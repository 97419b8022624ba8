/*
 * Runs the base build first, then makes the TipWindowFunction, active by default, and adds the
 * exit for showTip.
 */
namespace Kelto.Module;

/// <summary>Nothing but the veil below a tip.</summary>
public sealed class TipWindowScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new TipWindowFunction(this, FunctionID.ShowTipFunction, true);
        AddExit(ExitMode.showTip);
    }
}
