/*
 * Opens a list of a class's members in one of two ways: type 1 ticks several rows and hands their
 * ids back, type 2 opens the tapped member for changing. The scene creates the function, which
 * carries the options and talks to the service, and the page binds its list to that function. When
 * the page returns to the front, the function fetches the class again and calls Refresh, which the
 * page has set to its own Redraw. A choice ends in Confirm, which passes the ids to the scene's
 * Finish and so to whoever awaits BuildAsync.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>The members of a class: to choose some of them, or to change one.</summary>
public sealed class ClassMemberEditScene(string title, int listItemType) : PickScene<string[]>(nameof(ClassMemberEditScene))
{
    public static void Build(string title, int listItemType) => _ = BuildAsync(title, listItemType);

    /// <summary>The ids of the chosen members; none when the user left without a choice.</summary>
    public static Task<string[]?> BuildAsync(string title, int listItemType) => new ClassMemberEditScene(title, listItemType).Pick();

    protected override BaseSceneFunction MakePage() => new ClassMemberEditFunction(this) { listItemType = listItemType, TopTitleStr = title };
}

/// <summary>What both pages with a list of members have in common.</summary>
public abstract class MemberListFunction(BaseKeltoScene scene, string component, FunctionID fid)
    : PageFunction(scene, ClassPageFunction.Package, component, fid)
{
    /// <summary>1 several can be chosen, 2 a tap changes one.</summary>
    public int listItemType { get; init; } = 1;

    public string TopTitleStr { get; init; } = "班级人数";

    /// <summary>
    /// Taken once when the function is created, so later fetches ask for the class that was open
    /// then, even if the service has moved on to another.
    /// </summary>
    public JsonObject ClassInfo { get; } = MyClassDefined.Instance.ClassInfo;

    public Action? Refresh { get; set; }

    /// <summary>Those chosen at the start.</summary>
    public virtual string[] defaultChooses => [];

    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        // Refresh is null until the page is bound; it is looked up when the answer comes, not when
        // the request starts.
        MyClassDefined.Instance.GetClassInfo(ChosenRows.IdOf(ClassInfo), () => Refresh?.Invoke());
    }

    public abstract void Confirm(string[] ids);

    /// <summary>Whether so many may be chosen; says so when not.</summary>
    public virtual bool Allows(int count) => true;
}

public sealed class ClassMemberEditFunction(ClassMemberEditScene scene)
    : MemberListFunction(scene, "ClassMemberEdit", FunctionID.ClassMemberEditFunction)
{
    public override void Confirm(string[] ids)
    {
        kelto_log.kelto_write_log($"选择结果:{ids.Length}");
        scene.Finish(ids);
    }
}

/// <summary>The page of both: a list with ticks or arrows.</summary>
public abstract class MemberListPage<T> : ClassPage<T>
    where T : MemberListFunction
{
    [BindingPath]
    private readonly UiText _memberNum = null!;

    [BindingPath]
    private readonly GDataList _list = null!;

    [BindingPath]
    private readonly UiButton _chooseConfirm = null!;

    [BindingPath]
    private readonly UiController _typeState = null!;

    private ChosenRows rows = null!;
    private CardList card = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        MemberListFunction function = BindingFunction;
        rows = new ChosenRows(_list);
        _list.SetVirtual();
        card = new CardList(_list, function.listItemType == 1 ? 200 : 48);
        _list.OnItemRenderer = (index, member, row) => Render(index, (JsonObject)member!, (UiButton)row);
        _list.OnItemClick = (_, member, _) => Click((JsonObject)member!);
        _chooseConfirm.OnClick.Set(() => function.Confirm(rows.Ids));
        function.Refresh = Redraw;
        _topBar.Title = function.TopTitleStr;
        _typeState.SelectedIndex = function.listItemType;
        // Chosen before the first Redraw, so that the rows it renders can be marked at once.
        rows.Choose(function.defaultChooses);
        Redraw();
    }

    private void Redraw()
    {
        // Redraw also runs as the callback of a fetch, which can answer after the page has closed.
        if (IsDisposed)
        {
            return;
        }

        JsonArray members = MyClassDefined.Instance.memberList;
        _memberNum.Text = $"本班级共有 {members.Count} 人";
        rows.Show(members);
        card.Fit();
        Show("_empty", members.Count == 0);
    }

    private void Render(int index, JsonObject member, UiButton row)
    {
        PersonRow.ShowMember(row, member, index);
        row.GetController("_typeState")?.SelectedIndex = BindingFunction.listItemType;
        rows.Mark(row, member);
    }

    private void Click(JsonObject member)
    {
        if (BindingFunction.listItemType == 2)
        {
            ChangeMemberInfoScene.Build(member);
            return;
        }

        // Toggled first so that the count includes this tap, and toggled back when refused. With
        // three chosen and an override that permits three, a fourth tap asks Allows(4), gets false
        // and leaves three.
        rows.Toggle(member);
        if (!BindingFunction.Allows(rows.Ids.Length))
        {
            rows.Toggle(member);
        }
    }
}

[CustomGComponent(ClassPageFunction.Package, "ClassMemberEdit")]
public sealed class ClassMemberEditFgui : MemberListPage<ClassMemberEditFunction>;
