/*
 * Forms the body of the class settings page: a short view of administrators and members, with
 * buttons leading to the pages that change them. The surrounding page hands over the function as
 * shared data and calls Redraw after each successful fetch; binding only attaches handlers and
 * draws no people. Redraw reads from the shared service, while the buttons pass on the function's
 * current class record. PersonRow, which the other member pages also use, turns one record into a
 * sign or a row.
 */
using System.Text.Json.Nodes;
using Kelto.Module.PopWindow;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>People of a class at a glance, and the ways to its other pages.</summary>
[CustomGComponent(ClassPageFunction.Package, "ClassSettingContent")]
public sealed class ClassSettingContent : GPanel<ClassSettingFunction>
{
    private const int MostStudents = 5;
    private const float StudentHeight = 206; // without the line that names an office

    [BindingPath]
    private readonly UiButton _classMember = null!;

    [BindingPath]
    private readonly UiButton _code = null!;

    [BindingPath]
    private readonly UiButton _managerWork = null!;

    [BindingPath]
    private readonly UiButton _releaseWork = null!;

    [BindingPath]
    private readonly UiButton _deleteClass = null!;

    [BindingPath]
    private readonly UiButton _classNameChange = null!;

    [BindingPath]
    private readonly UiButton _classAdminChange = null!;

    [BindingPath]
    private readonly UiButton _classMemberInfoChange = null!;

    [BindingPath]
    private readonly GDataList _adminList = null!;

    [BindingPath]
    private readonly GDataList _studentList = null!;

    [BindingPath]
    private readonly UiController _identity = null!;

    /// <summary>
    /// Read anew at each click, because the surrounding page replaces the function's record after a
    /// fetch; a copy made while binding would go stale.
    /// </summary>
    private JsonObject Info => BindingFunction.ClassInfo;

    /// <summary>The code's icon stands in the line of the title.</summary>
    public override void DoTopAdapter(float height) => _code.Y = height;

    public void Redraw()
    {
        MyClassDefined service = MyClassDefined.Instance;
        _identity.SelectedIndex = service.identity;
        _classMember.Text = service.totalNumber;
        _adminList.Update(service.adminList);
        // An array rather than a new JsonArray: the nodes already belong to memberList, and a
        // JsonNode with a parent cannot be added to a second one. With 12 members the first 5 are
        // shown, with 3 all of them.
        JsonNode?[] students = [.. service.memberList.Take(MostStudents)];
        _studentList.Update(students);
        // Without members the list shrinks to nothing, so that no blank band is left on the page.
        _studentList.height = students.Length == 0 ? 0 : StudentHeight;
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _classMember.OnClick.Set(ClassMemberManageScene.Build);
        _code.OnClick.Set(() => ClassInfoScene.Build(Info));
        _managerWork.OnClick.Set(() => WorkManageScene.Build(Info));
        _releaseWork.OnClick.Set(() => PublishJobFguiScene.CreateWithClass(Info));
        _classNameChange.OnClick.Set(() => ChangeClassNameScene.Build(Info));
        _classAdminChange.OnClick.Set(ClassAdminManageScene.Build);
        _classMemberInfoChange.OnClick.Set(() => ClassMemberEditScene.Build("选择成员修改信息", 2));
        _deleteClass.OnClick.Set(AskToDelete);
        _adminList.OnItemRenderer = (index, member, row) => PersonRow.Show((UiComponent)row, member as JsonNode, index == 0 ? 0 : 1);
        _studentList.OnItemRenderer = (_, member, row) => PersonRow.Show((UiComponent)row, member as JsonNode, 2);
    }

    private void AskToDelete()
    {
        var words = new Text { text = PopWindowTest.Words("班级和所有作业、成绩都会被删除，确认删除吗？"), Style = PopWindowTest.Question };
        PopWindowScene.Show(true, "删除班级", words, "确认删除", "取消", Delete, static () => { });
    }

    private void Delete()
    {
        // Held in a local before the request, so that the callback leaves the page through the
        // function without asking the panel for it again.
        ClassSettingFunction function = BindingFunction;
        MyClassDefined.Instance.DeleteClass(ChosenRows.IdOf(Info), _ =>
        {
            HttpTool.ToastMsg("删除成功");
            PortraitPage.Leave(function);
        });
    }
}

/// <summary>A person of a class, as a round sign or as a row.</summary>
internal static class PersonRow
{
    /// <param name="row">The component with the controller "_identity".</param>
    /// <param name="member">The person's record.</param>
    /// <param name="role">0 creator, 1 administrator, 2 member, 4 the entry that adds administrators.</param>
    public static void Show(UiComponent row, JsonNode? member, int role)
    {
        string name = member.TextOf("name");
        row.GetController("_identity")?.SelectedIndex = role;
        row.Text = name;
        // The sign is the last character of the name, so "王小明" gives "明"; the length check keeps
        // an empty name from throwing on the range.
        row.Write("sign", name.Length > 0 ? name[^1..] : "");
    }

    /// <summary>A member with number, sex and student number.</summary>
    public static void ShowMember(UiComponent row, JsonNode? member, int index)
    {
        Show(row, member, 2);
        // Marks the top row of the list, whose index 0 sets the controller to 1; the printed
        // number counts from one, so that same row reads "1".
        row.SetControllerIndex("first", index == 0 ? 1 : 0);
        row.Write("id", $"{index + 1}");
        // Only "1" counts as male, matching what the form for a new class sends; any other text is
        // shown as female.
        row.Write("_gender", member.TextOf("sex") == "1" ? "男" : "女");
        row.Write("_studentNumber", member.TextOf("studentNumber"));
    }
}
