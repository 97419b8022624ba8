namespace Kelto.Module;

/// <summary>The tools of a detail scene in large print.</summary>
public class SubLeftMenuFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive, int order)
    : TeachSubSceneFunction(mv, fid, defaultEventActive, order)
{
    protected override string PackageName => "GH_firstPage";
}
