using System.Collections;
using System.Numerics;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A list at the side of a model: a select button, groups and the items of one group. What a touch on an item does is
/// up to the class below; the view's own choice comes back through <see cref="UpdateUIStatus"/>.
/// </summary>
public abstract class BaseMultiStyleListFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(mv, fid, defaultEventActive), IChoosesFound
{
    private const string ColourGroup = "GP:Normal-Select";
    private const float NextStep = 5;

    private float longest;

    protected string PageName { get; set; } = "ScanModelPage";

    protected BaseModelView _mv => ModelView;

    protected UIGcomponentAgent _currentGcomponent { get; private set; } = null!;

    protected MultiStyleList multiStyleList { get; set; } = new();

    protected bool _isH { get; private set; }

    protected MuiltStyle styleType { get; set; }

    /// <summary>For the classes below: the choice was made by code, not by the user.</summary>
    protected bool IsDefaultCall { get; set; }

    /// <summary>The groups.</summary>
    protected UiList List1 { get; private set; } = null!;

    /// <summary>The items; its second data is their group.</summary>
    protected UiList List2 { get; private set; } = null!;

    /// <summary>In the one row of an upright window the groups take the items' place. None when both are folded away.</summary>
    private UiList? Shown => ShowList1.SelectedIndex == 1 && !(_isH && ShowList2.SelectedIndex == 1) ? List1
        : ShowList2.SelectedIndex == 1 ? List2
        : null;

    protected UiButton SelectButton { get; private set; } = null!;

    protected UiButton NextBtn { get; private set; } = null!;

    protected UiController ShowList1 { get; private set; } = null!;

    protected UiController ShowList2 { get; private set; } = null!;

    public override void UiInstance(bool isHorizontal)
    {
        _isH = isHorizontal;
        _currentGcomponent = UiManager.CreateGcomponentAgent(
            this, PageName, isHorizontal ? "SacnModel_H" : "SacnModel_V", true, UIDisplayArea.Null, 20,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Right);
        UiComponent page = _currentGcomponent.TargetPanel;
        (ShowList1, ShowList2) = (page.GetController("ShowList1")!, page.GetController("ShowList2")!);
        (List1, List2) = ((UiList)page.GetChild("list1")!, (UiList)page.GetChild("list2")!);
        longest = List2.Height;
        NextBtn = (UiButton)page.GetChild("nextbtn")!;
        NextBtn.OnClick.Set(NextPage);
        NextBtn.IsVisible = false;
        SelectButton = (UiButton)page.GetChild("selectbtn")!;
        SelectButton.IsSelected = true;
        SelectButton.OnClick.Set(SelectOnClick);
        SetAdapter();
    }

    /// <summary>The same entries are marked in the new lists, which are folded as they were; the model has been told of it before.</summary>
    public override Action? PrepareNewForm()
    {
        (int group, int item, MultiStyleListSecondaryData? open) = (ChosenIn(List1), ChosenIn(List2), List2.DataB as MultiStyleListSecondaryData);
        (int groups, int items, bool isOpen) = (ShowList1.SelectedIndex, ShowList2.SelectedIndex, SelectButton.IsSelected);
        string caption = SelectButton.GetChild("Multtitle")!.Text ?? "";
        return () =>
        {
            (ShowList1.SelectedIndex, ShowList2.SelectedIndex, SelectButton.IsSelected) = (groups, items, isOpen);
            Caption("Multtitle", caption);
            RefreshSecondaryList(open);
            Tick.StartRoutineInvoke(MarkAgain(group, item, isOpen || styleType == MuiltStyle.MULT));
        };
    }

    public override void UiDisplay(bool visible) => _currentGcomponent?.SetShown(visible);

    public virtual void SetAdapter() => _currentGcomponent.SetTopExtend("TitleBg");

    public virtual void SelectOnClick(UiEventContext context)
    {
        bool isOpen = SelectButton.IsSelected;
        switch (styleType)
        {
            case MuiltStyle.SINGLE:
                ShowList2.SelectedIndex = isOpen ? 1 : 0;
                NextPageInit(isOpen);
                break;
            case MuiltStyle.MULT:
                ShowList1.SelectedIndex = isOpen ? 1 : 0;
                NextPageInit(true);
                break;
        }
    }

    public virtual void ListOnclick(UiEventContext context)
    {
        var clicked = (UiButton)context.Sender;
        ShowOnlyItems();
        RefreshSecondaryList((MultiStyleListSecondaryData)clicked.DataB!);
        Caption("Multtitle", clicked.Text ?? "");
        Mark(List1, clicked);
        List2.ScrollPane?.SetPercent(Vector2.Zero, false);
    }

    /// <summary>Classes below also send the item's data.</summary>
    public virtual void SecondaryListOnclick(UiEventContext context)
    {
        if (styleType == MuiltStyle.MULT)
        {
            ShowList1.SelectedIndex = 0;
            SelectButton.IsSelected = false;
        }

        Mark(List2, (UiButton)context.Sender);
    }

    /// <summary>One group is shown under the menu's title, several under the current group's name.</summary>
    public virtual void InitializeData(MultiStyleList list, string defultname, string title)
    {
        if (list.multiStyleLists.Count == 1)
        {
            InitializeData(list, MuiltStyle.SINGLE, defultname, title);
            return;
        }

        styleType = MuiltStyle.MULT;
        SetState((int)MuiltStyle.MULT);
        MultiStyleListSecondaryData? first = list.multiStyleLists.FirstOrDefault();
        Caption("Multtitle", defultname.Length > 0 ? defultname : first?.ch_name ?? "");
        ShowList1.SelectedIndex = 1;
        list.multiStyleLists.ForEach(group => Add(List1, group, ListOnclick));
        if (_isH)
        {
            List1.FitHeight(longest);
        }

        RefreshSecondaryList(first);
    }

    public virtual void InitializeData(MultiStyleList list, MuiltStyle style, string defultname, string title)
    {
        styleType = style;
        if (style == MuiltStyle.MULT)
        {
            return;
        }

        SetState((int)style);
        ShowList2.SelectedIndex = 1;
        list.defaultName = title;
        Caption("singletitle", title);
        RefreshSecondaryList(list.multiStyleLists.FirstOrDefault());
    }

    public virtual void Reset(MultiStyleList list, string defultname, string title)
    {
        List1.RemoveChildrenToPool();
        List2.RemoveChildrenToPool();
        NextBtn.IsVisible = false;
        SelectButton.IsSelected = true;
        bool hasGroups = styleType == MuiltStyle.MULT;
        ShowList1.SelectedIndex = hasGroups ? 1 : 0;
        ShowList2.SelectedIndex = hasGroups ? 0 : 1;
        List2.ScrollPane?.SetPercent(Vector2.Zero, false);
        if (styleType == MuiltStyle.SIMPLE)
        {
            InitializeData(list, MuiltStyle.SIMPLE, defultname, title);
        }
        else
        {
            InitializeData(list, defultname, title);
        }
    }

    /// <summary>Shows what was chosen elsewhere: an item of a group.</summary>
    public void UpdateUIStatus(MultiStyleListSecondaryData group, int selectIndex)
    {
        ShowOnlyItems();
        if (styleType == MuiltStyle.MULT)
        {
            Caption("Multtitle", group.ch_name);
        }
        else
        {
            SelectButton.IsSelected = true;
        }

        RefreshSecondaryList(group);
        SelectListItem(List2, selectIndex);
    }

    /// <summary>Replaces the items by those of a group.</summary>
    public void RefreshSecondaryList(MultiStyleListSecondaryData? group)
    {
        List2.DataB = group;
        List2.RemoveChildrenToPool();
        group?.children.ForEach(item => Add(List2, item, SecondaryListOnclick));
        NextPageInit(true);
        _currentGcomponent.ChangeColor();
    }

    public void SelectListItem(UiList list, int index)
    {
        if (index >= 0 && index < list.ChildCount)
        {
            Mark(list, (UiButton)list.GetChildAt(index));
        }
    }

    /// <summary>The item may be in any group.</summary>
    public bool Touch(string name)
    {
        bool Holds(UiObject? button) => button?.DataB is MultiStyleListSecondaryData group && group.children.Exists(item => item.name == name);
        if (!Holds(List2))
        {
            List1.Children.FirstOrDefault(Holds)?.OnClick.Fire();
        }

        UiObject? item = List2.Children.FirstOrDefault(button => button.DataB is MultiStyleListSecondaryData entry && entry.name == name);
        item?.OnClick.Fire();
        return item is not null;
    }

    /// <summary>As if the user had touched the first one.</summary>
    public void SelectFirstItemAndTrigger(UiList list) => SelectItemByIndex(list, 0);

    public void SelectItemByIndex(UiList list, int index)
    {
        if (list.ChildCount > 0)
        {
            list.GetChildAt(index).OnClick.Fire();
        }
    }

    public void NextPage(UiEventContext context)
    {
        if (Shown is { ScrollPane: { } pane } list)
        {
            var at = new Vector2(pane.PercentX, pane.PercentY);
            pane.SetPercent(Vector2.Min(at + new Vector2(NextStep / Math.Max(1, list.ChildCount)), Vector2.One), true);
        }
    }

    /// <summary>The button that leads on is there while the items don't fit.</summary>
    public void NextPageInit(bool isShow)
    {
        if (_isH)
        {
            foreach (UiList list in (UiList[])[List1, List2])
            {
                list.Height = longest;
                list.ResizeToFit();
                list.Height = Math.Min(list.Height, longest);
            }
        }

        bool isTooLong = Shown is { ScrollPane: { } pane } shown
            && (pane.ContentWidth > shown.Width + 1 || pane.ContentHeight > shown.Height + 1);
        NextBtn.IsVisible = isShow && isTooLong;
    }

    /// <summary>The lists have their room at the end of the frame.</summary>
    private IEnumerator MarkAgain(int group, int item, bool mayLeadOn)
    {
        yield return Engine.Wait.EndOfFrame;
        if (!List1.IsDisposed)
        {
            NextPageInit(mayLeadOn);
            SelectListItem(List1, group);
            SelectListItem(List2, item);
        }
    }

    private static int ChosenIn(UiList list) => list.Children.ToList().FindIndex(static row => row is UiButton { IsSelected: true });

    private void ShowOnlyItems()
    {
        ShowList1.SelectedIndex = 0;
        ShowList2.SelectedIndex = 1;
        SelectButton.IsSelected = false;
    }

    private void SetState(int page) => SelectButton.GetController("state")!.SelectedIndex = page;

    private void Caption(string name, string caption) => SelectButton.GetChild(name)!.Text = caption;

    private void Add(UiList list, MultiStyleListSecondaryData entry, Action<UiEventContext> clicked)
    {
        var button = (UiButton)list.AddItemFromPool()!;
        button.DataB = entry;
        button.Data = ColourGroup;
        button.Text = entry.ch_name;
        button.Icon = entry.iconurl;
        button.OnClick.Set(clicked);
        SetState(button, false);
    }

    /// <summary>An entry that was cut off comes into view whole.</summary>
    private void Mark(UiList list, UiButton chosen)
    {
        foreach (UiButton button in list.Children.OfType<UiButton>())
        {
            SetState(button, button == chosen);
        }

        list.ScrollPane?.ScrollToView(chosen, true);
    }

    private void SetState(UiButton button, bool isChosen)
    {
        button.IsSelected = isChosen;
        _currentGcomponent.SetButtonColor(button, isChosen ? ButtonSate.Select : ButtonSate.Normal);
    }
}
