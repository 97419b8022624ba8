/*
 * Shows the code of an existing class by reusing the view that follows the creation of a class.
 * Build passes the record to the function, and the page hands it on to that view once its parts
 * are bound.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>The code of an existing class.</summary>
public sealed class ClassInfoScene(JsonObject info) : BaseFguiKeltoScene(nameof(ClassInfoScene))
{
    public static void Build(JsonObject info) => SceneManagement.Open(new ClassInfoScene(info), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ClassInfoFunction(this, info);
}

public sealed class ClassInfoFunction(BaseKeltoScene scene, JsonObject info)
    : PageFunction(scene, ClassPageFunction.Package, "ClassInfo", FunctionID.ClassSettingFunction)
{
    public JsonObject ClassInfo { get; } = info;
}

[CustomGComponent(ClassPageFunction.Package, "ClassInfo")]
public sealed class ClassInfoFgui : ClassPage<ClassInfoFunction>
{
    [BindingPath]
    private readonly CreateSuccessFgui CreateSuccess = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Set before ShowInfo, so that the view already knows it shows an existing class.
        CreateSuccess.IsNew = false;
        CreateSuccess.ShowInfo(BindingFunction.ClassInfo);
    }
}
