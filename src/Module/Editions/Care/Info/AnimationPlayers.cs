namespace Kelto.Module;

/// <summary>The player of a movement in stages in large print.</summary>
public sealed class StageAnimFuntionGH(BaseModelView view, FunctionID fid, bool active) : StageAnimFuntion(view, fid, active)
{
    protected override string PackageName => "GH_AnimSlider";
}

/// <summary>The player of a single motion in large print.</summary>
public sealed class DetailAnimationFuntionGH(BaseModelView view, FunctionID fid, bool active) : DetailAnimationFuntion(view, fid, active)
{
    protected override string PackageName => "GH_AnimSlider";
}
