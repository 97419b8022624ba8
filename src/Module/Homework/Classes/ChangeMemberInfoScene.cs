/*
 * Edits one member of the current class. UiInstance shows the class from MyClassDefined and the
 * member from the record given to Build. Save checks the lengths, then sends the new values with
 * the ids of the old record. The page stays open after a success, and the scene takes the input as
 * saved.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

public sealed class ChangeMemberInfoScene(JsonObject member) : BaseFguiKeltoScene(nameof(ChangeMemberInfoScene))
{
    public static void Build(JsonObject member) => SceneManagement.Open(new ChangeMemberInfoScene(member), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ChangeMemberInfoFunction(this, member);
}

/// <summary>Changes the name, number and sex of a member.</summary>
public sealed class ChangeMemberInfoFunction(BaseKeltoScene scene, JsonObject member)
    : ClassPageFunction(scene, "ChangeMemberInfo", FunctionID.ChangeMemberInfoFunction)
{
    private const int LongestName = 6;
    private const int LongestNumber = 16;

    [BindingPath]
    private readonly UiButton _chooseConfirm = null!;

    [BindingPath]
    private readonly UiText _school = null!;

    [BindingPath]
    private readonly UiText _class = null!;

    [BindingPath]
    private readonly UiText _course = null!;

    [BindingPath]
    private readonly UiInput _studentName = null!;

    [BindingPath]
    private readonly UiInput _studentNumber = null!;

    [BindingPath]
    private readonly UiList _gender = null!;

    [BindingPath]
    private readonly UiList _identity = null!;

    public JsonObject MemberInfo { get; } = member;

    /// <summary>
    /// Only "1" makes a teacher. Everything else, a missing value included, is shown and sent as
    /// the other kind.
    /// </summary>
    private bool IsTeacher => MemberInfo.TextOf("identityType") == "1";

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        JsonObject info = MyClassDefined.Instance.ClassInfo;
        _topBar.Title = "修改群员信息";
        (_school.Text, _class.Text, _course.Text) = (info.TextOf("schoolName"), info.TextOf("className"), info.TextOf("courseName"));
        (_studentName.Text, _studentNumber.Text) = (MemberInfo.TextOf("name"), MemberInfo.TextOf("studentNumber"));
        // The rows run against the values: the first row is sex 1, the second sex 0. A missing or
        // unknown value selects the first row, and Save turns the row back in the same way.
        _gender.SelectedIndex = MemberInfo.TextOf("sex") == "0" ? 1 : 0;
        _identity.SelectedIndex = IsTeacher ? 0 : 1;
        // The role is only shown. Save sends it as it came, from IsTeacher and not from this list.
        _identity.IsTouchable = false;
        _chooseConfirm.OnClick.Set(Save);
    }

    private void Save()
    {
        string name = _studentName.Text ?? "";
        string number = _studentNumber.Text ?? "";
        // Nothing is trimmed, so spaces count towards the length. A name may have 1 to 6
        // characters and a number 1 to 16, and the first failed check ends the saving.
        if (name.Length is 0 or > LongestName)
        {
            HttpTool.ToastMsg("名字长度限制 1-6 位");
            return;
        }

        if (number.Length is 0 or > LongestNumber)
        {
            HttpTool.ToastMsg("学号长度限制 1-16 位");
            return;
        }

        // The ids are cloned because a JSON node can have only one parent, and adding one that
        // still belongs to MemberInfo would throw. An id that is missing there is sent as null.
        MyClassDefined.Instance.ChangeMemberInfo(
            new JsonObject
            {
                ["classId"] = MemberInfo["classId"]?.DeepClone(),
                ["id"] = MemberInfo["id"]?.DeepClone(),
                ["mbId"] = MemberInfo["mbId"]?.DeepClone(),
                ["name"] = name,
                ["studentNumber"] = number,
                ["sex"] = _gender.SelectedIndex == 0 ? 1 : 0,
                ["identityType"] = IsTeacher ? 1 : 2,
            },
            _ =>
            {
                HttpTool.ToastMsg("修改成功");
                Scene.TakeAsSaved();
            });
    }
}
