using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A side menu that the switch "换菜单" may change for another one.</summary>
public interface IAddSwitchPanel
{
    /// <summary>Shows the switch below the column.</summary>
    UiObject AddSwitchPanel();

    void UiDisplay(bool visible);
}

/// <summary>
/// A column of names at the right in large print. The subclass says what stands in it, how each entry looks and what a
/// tap does.
/// </summary>
public abstract class RightMenuBaseFunction<TEntry>(BaseModelView view, FunctionID fid, bool active, string component)
    : BaseModelFunction(view, fid, active), IAddSwitchPanel
{
    /// <summary>The column scrolls after so many.</summary>
    private const int MostSeen = 6;

    private readonly List<(UiButton Item, TEntry Entry)> rows = [];
    private UIGcomponentAgent? _uiAgent;

    protected UiComponent Page => _uiAgent!.TargetPanel;

    private UiList List => (UiList)((UiComponent)Page.GetChild("content")!).GetChild("list")!;

    public override void UiInstance(bool isHorizontal) => _uiAgent = CareMenuPage.Create(this, component, isHorizontal);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        SetData();
    }

    /// <summary>The column is made from what the menu and the model know.</summary>
    public override Action? PrepareNewForm() => WaitForUIInstanceAndDataLoad;

    public override void UiDisplay(bool visible) => _uiAgent?.SetShown(visible);

    public UiObject AddSwitchPanel() => CareMenuPage.ShowSwitch(Page);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.Reset)
        {
            Reset();
        }
    }

    protected abstract IEnumerable<(string Name, TEntry Entry)> Entries();

    /// <summary>Shows on an item how its entry is.</summary>
    protected abstract void Mark(UiButton item, TEntry entry);

    protected abstract void Tap(UiButton item, TEntry entry);

    protected virtual void Reset() => SetData();

    protected void SetData()
    {
        rows.Clear();
        List.Fill(Entries(), (row, entry) =>
        {
            var item = (UiButton)row;
            item.Text = entry.Name;
            item.OnClick.Set(() =>
            {
                kelto_log.kelto_write_log($"点击了按钮:{entry.Name}");
                Tap(item, entry.Entry);
                Refresh();
            });
            rows.Add((item, entry.Entry));
        });
        List.ResizeToFit(MostSeen);
        if (rows.Count > MostSeen)
        {
            List.Height += rows[MostSeen].Item.Height / 2; // half a row more says that there are others
        }

        Refresh();
    }

    protected void Refresh()
    {
        rows.ForEach(row => Mark(row.Item, row.Entry));
        _uiAgent?.ChangeColor();
    }

    protected void ScrollTo(Predicate<TEntry> wanted)
    {
        if (rows.FindIndex(row => wanted(row.Entry)) is >= 0 and var at)
        {
            List.ScrollToView(at);
        }
    }
}
