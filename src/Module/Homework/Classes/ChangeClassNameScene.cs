/*
 * Changes the name and course of a class. Build opens the scene over the current one with the
 * class's record, from which UiInstance fills the inputs. Save checks them and sends them under
 * the record's id, and the page closes only in the callback of that call.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

public sealed class ChangeClassNameScene(JsonObject info) : BaseFguiKeltoScene(nameof(ChangeClassNameScene))
{
    public static void Build(JsonObject info) => SceneManagement.Open(new ChangeClassNameScene(info), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ChangeClassNameFunction(this, info);
}

public sealed class ChangeClassNameFunction(BaseKeltoScene scene, JsonObject info)
    : ClassPageFunction(scene, "ChangeClassName", FunctionID.ChangeClassNameFunction)
{
    [BindingPath]
    private readonly UiButton _chooseConfirm = null!;

    [BindingPath]
    private readonly UiInput _className = null!;

    [BindingPath]
    private readonly UiInput _course = null!;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        (_className.Text, _course.Text) = (info.TextOf("className"), info.TextOf("courseName"));
        _chooseConfirm.OnClick.Set(Save);
    }

    private void Save()
    {
        // Trimmed before the check, so a name of spaces counts as empty. If both inputs are empty,
        // only the name is asked for.
        string name = _className.Text?.Trim() ?? "";
        string course = _course.Text?.Trim() ?? "";
        if (name.Length == 0 || course.Length == 0)
        {
            HttpTool.ToastMsg(name.Length == 0 ? "请输入班级名称" : "请输入课程名称");
            return;
        }

        MyClassDefined.Instance.ChangeClassInfo(ChosenRows.IdOf(info), name, course, _ => PortraitPage.Leave(this));
    }
}
