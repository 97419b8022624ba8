/*
 * Shows the creator and the other administrators of a class, with an entry that opens
 * ClassAdminEditScene. The data comes from the shared MyClassDefined, and Redraw turns it into the
 * count and the list. When the page returns to the front it fetches the class again, so a changed
 * choice appears without being passed back.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>The administrators of a class.</summary>
public sealed class ClassAdminManageScene() : BaseFguiKeltoScene(nameof(ClassAdminManageScene))
{
    public static void Build() => SceneManagement.Open(new ClassAdminManageScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ClassAdminManageFunction(this);
}

public sealed class ClassAdminManageFunction(BaseKeltoScene scene)
    : ClassPageFunction(scene, "ClassAdminManage", FunctionID.ClassAdminManageFunction)
{
    /// <summary>
    /// The row's state for the entry that adds some, which is a null in the list. Real people get
    /// 1.
    /// </summary>
    private const int AddEntry = 4;

    [BindingPath]
    private readonly UiButton _teacher = null!;

    [BindingPath]
    private readonly UiText _adminNum = null!;

    [BindingPath]
    private readonly GDataList _adminList = null!;

    /// <summary>
    /// Taken once at construction and used for the creator's name and the id. The list itself is
    /// read anew from MyClassDefined at each Redraw.
    /// </summary>
    public JsonObject ClassInfo { get; } = MyClassDefined.Instance.ClassInfo;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        _teacher.Text = ClassInfo.TextOf("creatorName");
        _adminList.OnItemRenderer = (_, member, row) => PersonRow.Show((UiComponent)row, member as JsonNode, member is null ? AddEntry : 1);
        // Only the null entry reacts; a press on a person does nothing.
        _adminList.OnItemClick = (_, member, _) =>
        {
            if (member is null)
            {
                Guard.Follow(this, Choose());
            }
        };
        Redraw();
    }

    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        MyClassDefined.Instance.GetClassInfo(ChosenRows.IdOf(ClassInfo), Redraw);
    }

    /// <summary>
    /// Members with roleType "2" start out ticked. The outcome isn't used, as OnRestoreToFront
    /// loads the new state.
    /// </summary>
    private static async Task Choose() => await ClassAdminEditScene.BuildAsync(
        "添加管理员",
        [.. MyClassDefined.Instance.memberList.Where(member => member.TextOf("roleType") == "2").Select(ChosenRows.IdOf)]);

    /// <summary>All but the creator, then the entry that adds some.</summary>
    private void Redraw()
    {
        // Redraw is also the callback of GetClassInfo, whose answer may come when the page has
        // gone.
        if (Page.IsDisposed)
        {
            return;
        }

        // Relies on the creator being first in adminList. An empty list gives a count of 0 and
        // leaves just the entry that adds some.
        JsonNode?[] admins = [.. MyClassDefined.Instance.adminList.Skip(1)];
        _adminNum.Text = $"管理员[size=35]（{admins.Length}/3）[/size]";
        _adminList.Update(admins.Append(null));
    }
}
