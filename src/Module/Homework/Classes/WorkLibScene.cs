/*
 * Opens the template page and carries out what its list asks for: publishing, editing or creating
 * a template. WorkLibFgui puts its load into RefreshWorkList while binding, and the function calls
 * it each time the scene returns to the front.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>The templates from which a teacher publishes homework.</summary>
public sealed class WorkLibScene() : BaseFguiKeltoScene(nameof(WorkLibScene))
{
    public static void Build() => SceneManagement.Open(new WorkLibScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new WorkLibFunction(this);
}

public sealed class WorkLibFunction(BaseKeltoScene scene)
    : PageFunction(scene, ClassPageFunction.Package, "WorkLib", FunctionID.WorkLibFunction)
{
    /// <summary>
    /// Null until the page has bound its data, hence the check at each call.
    /// </summary>
    public Action? RefreshWorkList { get; set; }

    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        // Reloads here because a template may have been changed or added in a scene that lay on
        // top.
        RefreshWorkList?.Invoke();
    }

    public void ReleaseWork(JsonObject template)
    {
        kelto_log.kelto_write_log("发布作业");
        PublishJobFguiScene.CreateWithTemplate(template);
    }

    public async Task CreateWorkTemplate(JsonObject template)
    {
        kelto_log.kelto_write_log("创建作业模板");
        // Edits the given template; it does not make a new one. The task is disposed only after
        // its result has come, true for a saved change and false for a cancelled one.
        using var task = new EditorJobTemplateTask(template);
        kelto_log.kelto_write_log(await task.Task ? "作业模板更新成功" : "作业模板操作取消");
    }

    public async Task NewWork()
    {
        kelto_log.kelto_write_log("创建作业模板");
        using var task = new CreateJobTemplateTask();
        // The result is not used: the list is loaded again by OnRestoreToFront.
        await task.Task;
    }
}
