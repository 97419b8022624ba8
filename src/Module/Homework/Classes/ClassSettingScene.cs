using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>The page of one class: who is in it, and what can be changed there.</summary>
public sealed class ClassSettingScene(JsonObject info) : BaseFguiKeltoScene(nameof(ClassSettingScene))
{
    public static void Build(JsonObject info) => SceneManagement.Open(new ClassSettingScene(info), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ClassSettingFunction(this, info);
}

public sealed class ClassSettingFunction(BaseKeltoScene scene, JsonObject info)
    : PageFunction(scene, ClassPageFunction.Package, "ClassSetting", FunctionID.ClassSettingFunction)
{
    /// <summary>The latest record of the class.</summary>
    public JsonObject ClassInfo { get; set; } = info;

    public Action? RefreshData { get; set; }

    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        RefreshData?.Invoke();
    }
}
