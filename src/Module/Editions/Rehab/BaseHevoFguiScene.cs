using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A page of the rehabilitation edition: one packaged component with its input.</summary>
public class BaseHevoFguiScene(string componentName, string packageName) : BuiltPageScene(componentName, packageName)
{
    public virtual string PackageName { get; } = packageName;

    public virtual string ComponentName { get; } = componentName;

    /// <summary>What the page was opened with.</summary>
    public virtual JsonNode? Data { get; set; }

    public static BaseHevoFguiScene Create(string packageName, string componentName, JsonNode? data)
    {
        kelto_log.kelto_write_log($"当前页面：{packageName}；组件名：{componentName}");
        var scene = new BaseHevoFguiScene(componentName, packageName) { Data = data };
        scene.SceneBuild();
        return scene;
    }

    public static void Goto(string packageName, string componentName, AddScentType addType) =>
        Create(packageName, componentName, null).AddExitFunction().Goto(addType);

    protected override BaseSceneFunction MakePage() => new BaseHevoFguiFunction(this, PackageName, ComponentName) { Data = Data };
}

public class BaseHevoFguiFunction(BaseKeltoScene scene, string package, string component) : PageFunction(scene, package, component)
{
    public virtual JsonNode? Data { get; set; }
}
