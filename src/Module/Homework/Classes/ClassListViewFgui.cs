/*
 * Lists the created or the joined classes and switches between them. Init supplies both lists, and
 * ShowView draws the one that MyClassDefined's identity selects: 0 for created, 1 for joined. That
 * value is shared, so the choice outlasts this panel, and it also decides whether a pressed row
 * opens the settings or the work of a class. KeepInside limits the list's height to the panel.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>The classes of one kind, with the choice between both kinds.</summary>
[CustomGComponent(ClassPageFunction.Package, "ClassListView")]
public sealed class ClassListViewFgui : GPanel<MyClassFunction>
{
    private const float EmptyHeight = 518;
    private const float Below = 10;

    [BindingPath]
    private readonly UiController _identity = null!;

    [BindingPath]
    private readonly UiController _noData = null!;

    [BindingPath]
    private readonly GDataList _list = null!;

    [BindingPath]
    private readonly UiButton _teacherChoose = null!;

    [BindingPath]
    private readonly UiButton _studentChoose = null!;

    private JsonArray created = [];
    private JsonArray joined = [];

    public Action<int>? ChangeIdentity { get; set; }

    public void Init(JsonArray created, JsonArray joined)
    {
        (this.created, this.joined) = (created, joined);
        ShowView(MyClassDefined.Instance.identity);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _teacherChoose.OnClick.Set(() => Choose(0));
        _studentChoose.OnClick.Set(() => Choose(1));
        _list.OnItemRenderer = (_, record, row) => Render((JsonObject)record!, (UiComponent)row);
        _list.OnItemClick = (_, record, _) => Open((JsonObject)record!);
        // Either size can break the limit: the list grows with its rows, and the panel may shrink
        // around it.
        _list.onSizeChanged.Add(KeepInside);
        OnSizeChanged.Add(KeepInside);
    }

    private void Choose(int view)
    {
        // Stored before the callback runs, so that a listener who reads identity finds the new
        // value.
        MyClassDefined.Instance.identity = view;
        ChangeIdentity?.Invoke(view);
        ShowView(view);
    }

    private void ShowView(int view)
    {
        // Must come before the list is updated, because Render reads this controller to decide on
        // the work mark.
        _identity.SelectedIndex = view;
        _teacherChoose.IsSelected = view == 0;
        _studentChoose.IsSelected = view == 1;
        JsonArray shown = view == 0 ? created : joined;
        _noData.SelectedIndex = shown.Count == 0 ? 1 : 0;
        _list.Update(shown);
        // An empty list gets a fixed height, as it has no rows to fit. A filled one fits its rows,
        // and KeepInside cuts what is too much.
        if (shown.Count == 0)
        {
            _list.height = EmptyHeight;
        }
        else
        {
            _list.ResizeToFit();
        }
    }

    private void Open(JsonObject record)
    {
        if (MyClassDefined.Instance.identity == 0)
        {
            BindingFunction.GotoClassSetting(record);
        }
        else
        {
            BindingFunction.GotoClassWork(record);
        }
    }

    private void KeepInside()
    {
        UiList rows = _list;
        // The room below the list's top, less a margin. With a height of 1000 and the list at 200,
        // most is 790: a list of 900 is cut to that, one of 700 stays. A result of zero or less is
        // ignored, as there is no room to fit into.
        float most = Height - rows.Y - Below;
        if (rows.Height > most && most > 0)
        {
            rows.Height = most;
            kelto_log.kelto_write_log($"list 高度设置 {most}");
        }
    }

    private void Render(JsonObject record, UiComponent row)
    {
        row.Text = $"{record.TextOf("className")}  {record.TextOf("courseName")}";
        row.Write("name", record.TextOf("className"));
        row.Write("course", record.TextOf("courseName"));
        // Joined classes alone can carry the mark. A missing isJob counts as work, since only
        // "false", in any case, rules it out.
        bool hasWork = _identity.SelectedIndex != 0 && !record.TextOf("isJob").Equals("false", StringComparison.OrdinalIgnoreCase);
        row.GetController("_hasWork")?.SelectedIndex = hasWork ? 1 : 0;
    }
}
