/*
 * Shows the administrators and members of the open class with their counts, and lets the user add
 * or remove people. The lists are drawn from the shared service, not from the function: Reload
 * asks the service to fetch the class, and its callback runs RefreshStudentList, which the page
 * has set to Redraw. That happens on each return to the front and after a removal. Removing
 * borrows the member list page as a picker and awaits the ids chosen there.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>Everybody in a class.</summary>
public sealed class ClassMemberManageScene() : BaseFguiKeltoScene(nameof(ClassMemberManageScene))
{
    public static void Build() => SceneManagement.Open(new ClassMemberManageScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ClassMemberManageFunction(this);
}

public sealed class ClassMemberManageFunction(BaseKeltoScene scene)
    : PageFunction(scene, ClassPageFunction.Package, "ClassMemberManage", FunctionID.ClassSettingFunction)
{
    /// <summary>
    /// Keeps the record that was open when the page was made; removal and reload both take the
    /// class id from here, so they stay with that class.
    /// </summary>
    public JsonObject ClassInfo { get; } = MyClassDefined.Instance.ClassInfo;

    public Action? RefreshStudentList { get; set; }

    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        Reload();
    }

    /// <summary>Removes those whom the user chooses on the page that opens.</summary>
    public async Task Remove()
    {
        // The pattern rejects both null, when the user left the picker, and an empty array, when
        // it was confirmed with nothing ticked; neither sends a request.
        if (await ClassMemberEditScene.BuildAsync("班级人数", 1) is { Length: > 0 } ids)
        {
            MyClassDefined.Instance.DeleteClassMember(ChosenRows.IdOf(ClassInfo), ids, () =>
            {
                HttpTool.ToastMsg("修改成功");
                if (!Page.IsDisposed)
                {
                    Reload(); // else it would ask for this class while another one is open
                }
            });
        }
    }

    private void Reload() => MyClassDefined.Instance.GetClassInfo(ChosenRows.IdOf(ClassInfo), () => RefreshStudentList?.Invoke());
}

[CustomGComponent(ClassPageFunction.Package, "ClassMemberManage")]
public sealed class ClassMemberManageFgui : ClassPage<ClassMemberManageFunction>
{
    [BindingPath]
    private readonly UiController _identity = null!;

    [BindingPath]
    private readonly UiButton _teacher = null!;

    [BindingPath]
    private readonly UiButton _add = null!;

    [BindingPath]
    private readonly UiButton _remove = null!;

    [BindingPath]
    private readonly UiText _memberNum = null!;

    [BindingPath]
    private readonly UiText _adminNum = null!;

    [BindingPath]
    private readonly UiText _studentNum = null!;

    [BindingPath]
    private readonly UiText _endtip = null!;

    [BindingPath]
    private readonly GDataList _adminList = null!;

    [BindingPath]
    private readonly GDataList _studentList = null!;

    private CardList card = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _studentList.SetVirtual();
        card = new CardList(_studentList, below: 264);
        ClassMemberManageFunction function = BindingFunction;
        _identity.SelectedIndex = MyClassDefined.Instance.identity;
        _add.OnClick.Set(() =>
        {
            kelto_log.kelto_write_log("添加人数");
            ClassInfoScene.Build(function.ClassInfo);
        });
        _remove.OnClick.Set(() => Guard.Follow(this, function.Remove()));
        _endtip.Text = "班级群人数上限200人";
        _teacher.Text = function.ClassInfo.TextOf("creatorName");
        // The role comes from the position alone: row 0 is shown as the creator (0) and each later
        // row as an administrator (1), so the service's list must have the creator first.
        _adminList.OnItemRenderer = (index, member, row) => PersonRow.Show((UiComponent)row, member as JsonNode, index == 0 ? 0 : 1);
        _studentList.OnItemRenderer = (index, member, row) => PersonRow.ShowMember((UiComponent)row, member as JsonNode, index);
        function.RefreshStudentList = Redraw;
        Redraw();
    }

    private void Redraw()
    {
        // A fetch started by Reload may answer after the page is gone, when its controls can no
        // longer be written.
        if (IsDisposed)
        {
            return;
        }

        MyClassDefined service = MyClassDefined.Instance;
        _memberNum.Text = $"本班级共有 {service.totalNumber} 人";
        _adminNum.Text = $"创建者/管理员[size=35]（{service.adminList.Count}人）[/size]";
        _studentNum.Text = $"成员[size=35]（{service.memberList.Count}人）[/size]";
        _adminList.Update(service.adminList);
        _studentList.Update(service.memberList);
        // Fitted last, once the list has its new rows, since their number may have changed.
        card.Fit();
    }
}
