namespace Kelto.Module;

/// <summary>The name and text of a motion in large print.</summary>
public sealed class SceneInfoFunctionGH(BaseModelView view, FunctionID fid, bool active) : SceneInfoFunction(view, fid, active)
{
    protected override string PackageName => "GuanHuai_LeftDetailMenu";
}
