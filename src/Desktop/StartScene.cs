using System.Numerics;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Desktop;

/// <summary>
/// What stands in the scene before anything runs: camera, light, the plane behind every model, and the
/// components that the module looks for in the scene. The last one added starts the module.
/// </summary>
internal static class StartScene
{
    private const float BehindEverything = -2500;

    public static void Build()
    {
        AddCamera();
        AddLight();
        AddGround();
        StartServices.Add();
    }

    /// <summary>It stays at the origin and looks to -z; models move.</summary>
    private static void AddCamera()
    {
        var holder = new SceneObject("Main Camera") { Tag = "MainCamera" };
        holder.Place.LocalEuler = new Vector3(0, 180, 0);
        Camera camera = holder.Add<Camera>();
        camera.Order = -1;
        camera.LayerMask = ~Layers.Mask(
            "IgnoreRender", "UI", "LittleMap", "ModelViewOne", "ModelViewTwo", "ModelViewThree");
    }

    /// <summary>From above, left of the viewer.</summary>
    private static void AddLight()
    {
        var holder = new SceneObject("Directional Light");
        holder.Place.Forward = new Vector3(-0.5f, -0.62f, -0.75f);
        holder.Add<Light>();
    }

    /// <summary>Rays that meet nothing else meet this; callers tell empty space by it.</summary>
    private static void AddGround()
    {
        var ground = new SceneObject("BG") { Tag = "BG" };
        ground.Place.Position = new Vector3(0, 0, BehindEverything);
        ground.Add<BoxCollider>().Size = new Vector3(4000, 2000, 0.1f);
    }
}
