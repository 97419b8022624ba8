/*
 * Opens the page for the works of one class and carries out its actions on the server.
 * WorkManageFgui passes in the ticked ids and a callback that runs after success; it also sets
 * Refresh, which reloads the list when the scene returns to the front. Both deletion and export
 * refuse an empty choice with a message.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>The works of one class.</summary>
public sealed class WorkManageScene(JsonObject classData) : BaseFguiKeltoScene(nameof(WorkManageScene))
{
    public static void Build(JsonObject classData) => SceneManagement.Open(new WorkManageScene(classData), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new WorkManageFunction(this, classData);
}

public sealed class WorkManageFunction(BaseKeltoScene scene, JsonObject classData)
    : PageFunction(scene, ClassPageFunction.Package, "WorkManager", FunctionID.WorkManageFunction)
{
    public JsonObject ClassData { get; } = classData;

    /// <summary>
    /// Null until the page has bound its data.
    /// </summary>
    public Action? Refresh { get; set; }

    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        Refresh?.Invoke();
    }

    public void ShowWorkDetial(JsonObject work)
    {
        kelto_log.kelto_write_log("作业详情");
        WorkDetailScene.Build(work);
    }

    public void DeleteWork(string[] ids, Action done)
    {
        // Checked before the question, so the user is not asked to confirm deleting nothing.
        if (ids.Length == 0)
        {
            HttpTool.ToastMsg("请先选择作业");
            return;
        }

        DeletionQuestion.Ask("删除后，学生已做的成绩也会被删除，", () => MyClassDefined.Instance.DeleteClassWork(ids, () =>
        {
            HttpTool.ToastMsg("删除成功");
            // Runs only after the server has deleted the works; the page then ends the choice and
            // reloads.
            done();
        }));
    }

    /// <summary>The sheet names the works from the last row of the list to the first.</summary>
    public void ExportScore(string[] ids, Action done)
    {
        if (ids.Length == 0)
        {
            HttpTool.ToastMsg("请先选择作业");
            return;
        }

        // The window gets the address check, and the request is sent with the address it hands
        // back. The ids go out reversed: 3, 5, 9 are sent as 9, 5, 3.
        PopWindowTest.ShowAddressWindow(MailAddress.IsRight, address =>
            MyClassDefined.Instance.SendScoreToEmail(ChosenRows.IdOf(ClassData), ids.Reverse(), address, _ =>
            {
                // The answer can come after the user has opened another scene. Then a message is
                // enough, as opening the result page would cut into what the user is doing.
                if (SceneManagement.instance.getCurrentScene() != GetScene())
                {
                    HttpTool.ToastMsg("成绩单已经发出，请到邮箱里查看"); // the user has gone on meanwhile
                    return;
                }

                // Ends the choice first, so the list is back in its normal mode when the user
                // returns from the result page.
                done();
                ExportScoreResultScene.Build();
                kelto_log.kelto_write_log("跳转导出作业界面");
            }));
    }
}
