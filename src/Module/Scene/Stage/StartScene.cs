using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Builds the scene that the program starts with. Its components are found by type everywhere; the last one,
/// <see cref="LoginSence"/>, starts the app inside <see cref="Build"/>.
/// </summary>
public static class StartScene
{
    public static void Build()
    {
        BuildStage();
        var services = new SceneObject("Services");
        services.Add<CopyAssets>();
        services.Add<PublicData>();
        services.Add<SceneManagement>();
        services.Add<EngineMessageManager>();
        services.Add<UserStateS>();
        services.Add<SceneEvenrimentSetting>();
        services.Add<TalkBackVoice>();
        services.Add<MainRoot>();
        services.Add<ThemeController>();
        services.Add<LoadTemplate>().modelParent = new SceneObject("ModelParent");
        new SceneObject("Canvas").Add<LoginSence>();
    }

    private static void BuildStage()
    {
        var camera = new SceneObject("Main Camera") { Tag = "MainCamera" };
        camera.Add<Camera>().LayerMask = ~Layers.Mask("IgnoreRender", "UI", "LittleMap");
        var light = new SceneObject("Directional Light");
        light.Place.LocalEuler = new Vector3(30, -20, 0);
        light.Add<Light>();
    }
}
