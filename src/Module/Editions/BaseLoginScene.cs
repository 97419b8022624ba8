namespace Kelto.Module;

/// <summary>A page that needs no input: one packaged component. Several editions open their pages through it.</summary>
public class BaseLoginScene(string componentName, string packageName) : BaseKeltoScene(componentName, packageName)
{
    public virtual string PackageName { get; } = packageName;

    public virtual string ComponentName { get; } = componentName;

    public static BaseLoginScene Create(string package, string component)
    {
        var scene = new BaseLoginScene(component, package);
        scene.SceneBuild();
        return scene;
    }

    public static void Goto(string package, string component, AddScentType addType)
    {
        if (PortraitPage.CanOpen(package, component))
        {
            Create(package, component).AddExitFunction().Goto(addType);
        }
    }

    public BaseLoginScene AddExitFunction()
    {
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
        return this;
    }

    public void Goto(AddScentType addType) => SceneManagement.instance.AddScene(this, addType, 0);

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new BaseLoginFunction(this, FunctionID.All, true) { PackageName = PackageName, ComponentName = ComponentName };
    }

    public override void SetCustomThemConfig(bool active)
    {
    }
}

public class BaseLoginFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    public virtual string PackageName { get; set; } = "";

    public virtual string ComponentName { get; set; } = "";

    public override void UiInstance(bool isHorizontal) => _uiAgent = PortraitPage.Create(this, PackageName, ComponentName);
}
