using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>
/// A scene with one function: a posture report, or a panel of its own.
/// In the program a page of its own is a <see cref="PageScene"/>.
/// </summary>
public class BaseHevoCanvasScene(string noun, string sceneType) : BuiltPageScene(noun, sceneType)
{
    private const string SceneKind = "wips";

    private readonly string _url = noun;

    public JsonNode? Data { get; set; }

    public static BaseHevoCanvasScene Create(string url)
    {
        var scene = new BaseHevoCanvasScene(url, SceneKind);
        scene.SceneBuild();
        return scene;
    }

    public static void AddScene(string url, AddScentType addType) => Create(url).AddExitFunction().Goto(addType);

    /// <summary>A scene named after the panel class that fills it.</summary>
    public static void AddScene<T>(JsonNode? data, AddScentType addType)
        where T : BasePanel
    {
        var scene = new BaseHevoCanvasScene(typeof(T).Name, SceneKind);
        _ = new BaseCanvasFunction<T>(scene, FunctionID.All, true) { Data = data };
        scene.AddExitFunction().Goto(addType);
    }

    protected override BaseSceneFunction MakePage() => new KFAppraiseFunction(_url, this, FunctionID.All, true);
}
