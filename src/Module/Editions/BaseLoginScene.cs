/*
 * Opens a page from just a package and a component name: Goto creates and builds the scene, adds
 * the exit function and then switches to it, while MakePage supplies the page.
 */
namespace Kelto.Module;

/// <summary>A page that needs no input: one packaged component. Several editions open their pages through it.</summary>
public class BaseLoginScene(string componentName, string packageName) : BuiltPageScene(componentName, packageName)
{
    public virtual string PackageName { get; } = packageName;

    public virtual string ComponentName { get; } = componentName;

    public static BaseLoginScene Create(string package, string component)
    {
        var scene = new BaseLoginScene(component, package);
        scene.SceneBuild();
        return scene;
    }

    public static void Goto(string package, string component, AddScentType addType) =>
        Create(package, component).AddExitFunction().Goto(addType);

    /// <summary>
    /// Reads the virtual properties, not the constructor arguments, so a derived scene can choose
    /// another page by overriding them.
    /// </summary>
    protected override BaseSceneFunction MakePage() => new BaseLoginFunction(this, PackageName, ComponentName);
}

public class BaseLoginFunction(BaseKeltoScene scene, string package, string component) : PageFunction(scene, package, component);
