using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

[CustomGComponent(ClassPageFunction.Package, "JoinClass")]
public sealed class JoinClassFgui : GPanel<JoinClassFunction>
{
    [BindingPath]
    private readonly UiButton _close = null!;

    [BindingPath]
    private readonly UiText _school = null!;

    [BindingPath]
    private readonly UiText _class = null!;

    [BindingPath]
    private readonly UiText _teacher = null!;

    [BindingPath]
    private readonly UiInput _nameInput = null!;

    [BindingPath]
    private readonly UiInput _studentNumber = null!;

    [BindingPath]
    private readonly UiList _gender = null!;

    [BindingPath]
    private readonly UiList _identity = null!;

    [BindingPath]
    private readonly UiButton _confirm = null!;

    public JsonObject ClassData { get; private set; } = [];

    public void ShowClass(JsonObject found)
    {
        ClassData = found;
        _school.Text = found.TextOf("schoolName");
        _class.Text = found.TextOf("className");
        _teacher.Text = "本班老师：" + found.TextOf("creatorName");
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        (_gender.SelectedIndex, _identity.SelectedIndex) = (0, 1);
        _close.OnClick.Set(BindingFunction.Hide);
        _confirm.OnClick.Set(() => BindingFunction.Join(Form()));
    }

    private JsonObject Form() => new()
    {
        ["classId"] = ClassData.TextOf("id"),
        ["name"] = _nameInput.Text,
        ["studentNumber"] = _studentNumber.Text,
        ["sex"] = _gender.SelectedIndex == 0 ? "1" : "0",
        ["identityType"] = _identity.SelectedIndex == 0 ? "1" : "2",
        ["version"] = NewNetInterface.AppVersion,
    };
}
