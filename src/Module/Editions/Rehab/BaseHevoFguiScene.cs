using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A page of the rehabilitation edition: one packaged component with its input.</summary>
public class BaseHevoFguiScene(string componentName, string packageName) : BaseKeltoScene(componentName, packageName)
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

    public static void Goto(string packageName, string componentName, AddScentType addType)
    {
        if (PortraitPage.CanOpen(packageName, componentName))
        {
            Create(packageName, componentName, null).AddExitFunction().Goto(addType);
        }
    }

    public BaseHevoFguiScene AddExitFunction()
    {
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
        return this;
    }

    public void Goto(AddScentType addType) => SceneManagement.instance.AddScene(this, addType, 0);

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new BaseHevoFguiFunction(this, FunctionID.All, true)
        {
            PackageName = PackageName, ComponentName = ComponentName, Data = Data,
        };
    }

    public override void SetCustomThemConfig(bool active)
    {
    }
}

/// <summary>Creates the component of its page; the component finds it as its second data.</summary>
public class BaseHevoFguiFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    public virtual string PackageName { get; set; } = "";

    public virtual string ComponentName { get; set; } = "";

    public virtual JsonNode? Data { get; set; }

    public override void UiInstance(bool isHorizontal) => _uiAgent = PortraitPage.Create(this, PackageName, ComponentName);
}
