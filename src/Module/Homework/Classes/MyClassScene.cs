using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>The way into the class module: the classes that the user leads or has joined.</summary>
public sealed class MyClassScene() : BaseFguiKeltoScene(nameof(MyClassScene))
{
    public static void Build() => SceneManagement.Open(new MyClassScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage()
    {
        var list = new MyClassFunction(this);
        _ = new JoinClassFunction(this);
        return list;
    }
}

public sealed class MyClassFunction(BaseKeltoScene scene) : PageFunction(scene, ClassPageFunction.Package, "MyClass", FunctionID.MyClass)
{
    public Action<JsonObject>? ShowCreateSucess { get; set; }

    public Action? RefreshData { get; set; }

    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        RefreshData?.Invoke();
    }

    public void GotoClassWork(JsonObject info)
    {
        kelto_log.kelto_write_log("跳转班级作业");
        ClassWorkScene.Build(info);
    }

    public void GotoClassSetting(JsonObject info)
    {
        kelto_log.kelto_write_log("跳转班级设置");
        ClassSettingScene.Build(info);
    }

    public void GotoWorkLib()
    {
        kelto_log.kelto_write_log("跳转作业库");
        WorkLibScene.Build();
    }

    public async Task CreateClass()
    {
        if (await CreateClassScene.BuildAsync(RefreshData) is { } made)
        {
            ShowCreateSucess?.Invoke(made);
            ShowClasses(view: 0);
        }
    }

    /// <summary>Joins the class whose code the user shows.</summary>
    public async Task ScanCode()
    {
        if (await ScanCodeScene.ScanCodeAsync() is not { Length: > 0 } text)
        {
            return;
        }

        kelto_log.kelto_write_log("scancode result " + text);
        if (Json.Read(text).In("originalValue") is not JsonObject found || ChosenRows.IdOf(found).Length == 0)
        {
            kelto_log.error_log("加入班级错误 ： no class in " + text);
            return;
        }

        MyClassDefined service = MyClassDefined.Instance;
        (service.ScanCodeClassData, service.ScanCodeJoinClassSucess) = (found, () => ShowClasses(view: 1));
        SendMessageInScene(FunctionID.JoinClassFunction, SceneMessageCMD.ActiveView, Page);
    }

    /// <summary>The new class has to be among those that the user sees.</summary>
    private void ShowClasses(int view)
    {
        MyClassDefined.Instance.identity = view;
        RefreshData?.Invoke();
    }
}
