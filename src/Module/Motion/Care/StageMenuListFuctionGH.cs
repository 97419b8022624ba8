namespace Kelto.Module;

/// <summary>The stages of a movement in large print.</summary>
public sealed class StageMenuListFuctionGH(BaseModelView view, FunctionID fid, bool active) : StageMenuListFuction(view, fid, active)
{
    protected override string PackageName => "GH_AnimLeftMenu";
}
