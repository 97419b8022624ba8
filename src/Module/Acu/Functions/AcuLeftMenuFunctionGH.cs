/*
 * Adapts the tool bar through its overridable members alone: another package, one more button
 * hidden in the cut anatomy, and the whole-body content keeps the given type.
 */
namespace Kelto.Module;

/// <summary>The same tools in large print, with the settings.</summary>
public sealed class AcuLeftMenuFunctionGH(BaseModelView view, FunctionID fid, AcuLeftType type, bool active, bool isPPTMode)
    : AcuLeftMenuFunction(view, fid, type, active, isPPTMode)
{
    protected override string PackageName => "GH_firstPage";

    protected override string[] HiddenInCutAnatomy => ["search", "GDFC", "BJD", "reset"];

    protected override AcuLeftType PlusType => Type;

    /// <summary>
    /// Empty, so the settings button is not hidden in portrait.
    /// </summary>
    protected override void HideSetting()
    {
    }
}
