namespace Kelto.Module;

/// <summary>The same tools in large print; nothing can be cut there.</summary>
public sealed class LeftMenuFunctionGH(BaseModelView view, FunctionID fid, bool active, bool isPPTMode)
    : LeftMenuFunction(view, fid, active, isPPTMode)
{
    protected override string PackageName => "GH_firstPage";
}
