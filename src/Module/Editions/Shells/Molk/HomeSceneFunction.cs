/*
 * Adds the home's three pages to the shell under ids counted from its own, with offsets 1, 2 and
 * 4; id + 3 is not used here.
 */
namespace Kelto.Module.P_MOLK;

/// <summary>The home of the second anatomy edition.</summary>
public sealed class HomeSceneFunction : HomeShellFunction
{
    public HomeSceneFunction(BaseKeltoScene scene, FunctionID id)
        : base(scene, id, "HomeNav_MOLK")
    {
        Add(new HomeTabPage(scene, id + 1, "MOLKHome", "HomePage"));
        Add(new WkPageFunction(scene, id + 2, true, 0) { IsInsideShell = true, HasRecommendations = true });
        Add(new MineFguiFunction(scene, id + 4, "Mine_MOLK"));
    }
}
