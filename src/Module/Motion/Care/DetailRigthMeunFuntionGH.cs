namespace Kelto.Module;

/// <summary>The tools beside a motion of a stage in large print, without pens.</summary>
public sealed class DetailRigthMeunFuntionGH(BaseModelView view, FunctionID fid, bool active) : DetailRigthMeunFuntion(view, fid, active)
{
    protected override bool IsCare => true;
}
