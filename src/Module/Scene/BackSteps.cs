using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What lies open over a scene takes the back key first.</summary>
internal static class BackSteps
{
    public static void TakeBackKey(this BaseKeltoScene scene, string name, Action close) =>
        scene.PhysicalReturnUpdate(name, close, true, true);

    /// <summary>The step goes once the press is over: it must not leave the scene as well.</summary>
    public static void FreeBackKey(this BaseKeltoScene scene, string name) =>
        World.Current.Posts.Add(() => scene.PhysicalReturnUpdate(name, null, false, false));
}
