namespace Kelto.Module;

/// <summary>The tools beside a movement in stages in large print, without pens.</summary>
public sealed class RightMeunFuntionGH(BaseModelView view, FunctionID fid, bool active) : RightMeunFuntion(view, fid, active)
{
    protected override bool IsCare => true;
}
