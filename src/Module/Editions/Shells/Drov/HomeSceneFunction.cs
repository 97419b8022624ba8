/*
 * Builds the three tabs of the acupuncture home. The order of the Add calls sets each page's tab
 * index, whatever number its id has.
 */
namespace Kelto.Module.P_DROV;

/// <summary>The home of the acupuncture edition.</summary>
public sealed class HomeSceneFunction : HomeShellFunction
{
    public HomeSceneFunction(BaseKeltoScene scene, FunctionID id)
        : base(scene, id, "HomeNav_DROV")
    {
        Add(new HomeTabPage(scene, id + 3, "HomePage_DROV", "HomePage"));
        Add(new WkPageFunction(scene, id + 1, true, 0) { IsInsideShell = true, Title = "课程" });
        Add(new MineFguiFunction(scene, id + 2, "Mine_DROV"));
    }
}
