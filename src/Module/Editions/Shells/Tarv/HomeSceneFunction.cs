/*
 * Assembles the home's shell from three pages, whose ids are the shell's own id plus 1, 2 and 5
 * and so stay distinct.
 */
namespace Kelto.Module.P_TARV;

/// <summary>The home of the 3D anatomy edition.</summary>
public sealed class HomeSceneFunction : HomeShellFunction
{
    public HomeSceneFunction(BaseKeltoScene scene, FunctionID id)
        : base(scene, id, "HomeNav_TARV")
    {
        Add(new HomePageFguiFunction(scene, id + 1));
        Add(new WkPageFunction(scene, id + 2, true, 0) { IsInsideShell = true, HasRecommendations = true });
        Add(new MineFguiFunction(scene, id + 5, "Mine_TARV"));
    }
}
