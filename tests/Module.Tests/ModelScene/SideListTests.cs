/*
 * Drives three list panels through small subclasses that turn what the lists hold into one line of
 * text, so that one comparison covers a whole state. Made builds a panel inside the frame loop of
 * an OpenBody and runs its set-up calls in order; data and touches come after that. In that text
 * "|" parts columns, ":" parts groups from items, "*" marks a selected item and "-" stands for a
 * row without data. Node builds the nested test data from a short bracket notation.
 */
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>The lists that topics fill: columns, groups with items, a tree.</summary>
public sealed class SideListTests
{
    [Fact]
    public void ColumnsFollowTheWayDown()
    {
        using var body = new OpenBody();
        Columns panel = Made(body, () => new Columns(body.Scene));
        body.Do(() => panel.InitializePanelList(Tree("胸", "上肢(肩部(肩前侧 肩后侧) 手部)", "下肢(足部(足背(足尖)))")));
        Assert.Equal("胸 上肢 下肢", panel.Shown);

        // Touch takes the entry first and the column second: this is 上肢, whose two children fill a
        // second column.
        panel.Touch(1, 0);
        Assert.Equal("胸 上肢 下肢|肩部 手部", panel.Shown);
        // 胸 has nothing below it, so the column to its right goes and the entry itself becomes the
        // choice.
        panel.Touch(0, 0);
        Assert.Equal("胸 上肢 下肢", panel.Shown);
        Assert.Equal("胸", panel.Chosen);

        (int, int)[] way = [(2, 0), (0, 1), (0, 2), (0, 3)];
        // The order matters: a column to the right exists only after the entry that leads to it
        // was touched.
        Array.ForEach(way, step => panel.Touch(step.Item1, step.Item2));
        Assert.Equal("胸 上肢 下肢|足部|足背|足尖", panel.Shown);
        Assert.Equal("下肢 > 足部 > 足背 > 足尖", panel.Path);
        Assert.Equal("足尖", panel.Chosen);

        // 足部 has children, so touching it again takes back the choice of 足尖 made deeper down.
        panel.Touch(0, 1);
        Assert.Null(panel.Chosen);
        body.Do(() => panel.InitializePanelList(new ProgressiveListData()));
        Assert.Equal("", panel.Shown);
    }

    [Fact]
    public void AGroupOpensItsItems()
    {
        using var body = new OpenBody();
        Groups menu = Made(body, () => new Groups(body.View));
        MultiStyleList list = new() { multiStyleLists = [Group("上肢", "三角肌", "肱二头肌"), Group("下肢"), Group("胸", "胸大肌")] };
        body.Do(() => menu.InitializeData(list, "", "触发点"));
        // The first group is open without a touch.
        Assert.Equal("上肢 下肢 胸: 三角肌 肱二头肌", menu.Shown);
        menu.Touch(2);
        Assert.Equal("上肢 下肢 胸: 胸大肌", menu.Shown);
        body.Do(() => menu.UpdateUIStatus(list.multiStyleLists[0], 1));
        Assert.Equal("上肢 下肢 胸: 三角肌 *肱二头肌", menu.Shown);
        body.Do(() => menu.Reset(list, "", "触发点"));
        menu.Touch(1);
        // A group without items must empty the second list, or the items of the group opened
        // before would seem to belong to it.
        Assert.Equal("上肢 下肢 胸: ", menu.Shown);
    }

    [Fact]
    public void TheWayOnGoesWithTheFoldedList()
    {
        using var body = new OpenBody();
        Groups menu = Made(body, () => new Groups(body.View));
        MultiStyleList list = new() { multiStyleLists = [.. Enumerable.Range(1, 20).Select(number => Group($"第{number}组", "三角肌"))] };
        body.Do(() => menu.InitializeData(list, "", "触发点"));
        Assert.True(menu.LeadsOn);
        body.Do(menu.Fold);
        Assert.False(menu.LeadsOn);
        body.Do(menu.Fold);
        Assert.True(menu.LeadsOn);
    }

    [Fact]
    public void OneFolderOfTheTreeIsOpenAndTheLastRowEndsTheMenu()
    {
        using var body = new OpenBody();
        TreeMenu menu = Made(body, () => new TreeMenu(body.View));
        Assert.Equal("A - a1 - a2 - B - b1", menu.Shown);
        Assert.Equal("A", menu.WithCorner(corners => corners.TopLeft));

        // Naming a row of A keeps A open and closes B, so B is now the last row and takes the
        // rounded lower corner.
        body.Do(() => menu.SetDefaultSelectRounded(menu.Row("A")));
        Assert.Equal("A - a1 - a2 - B", menu.Shown);
        Assert.Equal("B", menu.WithCorner(corners => corners.BottomLeft));
        body.Do(() => menu.Open("B"));
        // WithCorner lists every row with that corner, so the match also proves that B has lost
        // its own.
        Assert.Equal("b1", menu.WithCorner(corners => corners.BottomLeft));

        body.Do(() => menu.SetDefaultSelectRounded(null));
        Assert.Equal("A - B", menu.Shown);
    }

    /// <summary>
    /// The panel must be complete when this returns, because callers fill and touch it at once.
    /// UiInstanceAfter comes last; TreeMenu fills its tree there.
    /// </summary>
    private static T Made<T>(OpenBody body, Func<T> make)
        where T : BaseFunction
    {
        T? made = null;
        body.Do(() =>
        {
            made = make();
            made.Init();
            made.UiInstance(false);
            made.UiInstanceAfter();
        });
        return made!;
    }

    private static MultiStyleListSecondaryData Group(string name, params string[] items) => new()
    {
        ch_name = name, children = [.. items.Select(item => new MultiStyleListSecondaryData { ch_name = item })],
    };

    /// <summary>
    /// The top nodes get no Parent although they lie in Children of an outer item, so a path that
    /// climbs by Parent ends at them.
    /// </summary>
    private static ProgressiveListData Tree(params string[] top) =>
        new() { ProgressiveListItem = new() { Children = [.. top.Select(text => Node(text, null))] } };

    /// <summary>"a(b c(d))" is a with b and c below it, and d below c.</summary>
    private static ProgressiveListItem Node(string text, ProgressiveListItem? above)
    {
        // Without a bracket this is -1: the whole text is the name and the loop below does not
        // run.
        int open = text.IndexOf('(');
        var node = new ProgressiveListItem { Name = open < 0 ? text : text[..open], Parent = above };
        node.data = node.Name;
        int depth = 0;
        int from = open + 1;
        for (int i = from; open >= 0 && i < text.Length; i++)
        {
            depth += text[i] switch { '(' => 1, ')' => -1, _ => 0 };
            // A space parts children only at depth 0; deeper ones are left to the recursive call.
            // The closing bracket of this node takes the depth to -1 and ends the last child. In
            // "a(b c(d))" the space at 3 yields "b" and the bracket at 8 yields "c(d)". Nothing
            // may follow that last bracket.
            if ((depth == 0 && text[i] == ' ') || depth < 0)
            {
                node.Children.Add(Node(text[from..i], node));
                from = i + 1;
            }
        }

        return node;
    }

    private sealed class Columns(BaseKeltoScene scene) : BaseProgressiveListFunction(scene, FunctionID.CFD, true)
    {
        public string Shown => string.Join('|', MainList.Children.Select(column => Names((UiComponent)column)));

        public string Path => NavContent.Text!;

        /// <summary>
        /// The value in data counts as chosen only while IsSend is set.
        /// </summary>
        public object? Chosen => IsSend ? data : null;

        public void Touch(int entry, int column)
        {
            var entries = (UiList)((UiComponent)MainList.GetChildAt(column)).GetChild("list")!;
            entries.GetChildAt(entry).OnClick.Fire();
        }

        private static string Names(UiComponent column) => string.Join(
            ' ', ((UiList)column.GetChild("list")!).Children.Select(entry => ((UiComponent)entry).GetChild("name")!.Text));
    }

    private sealed class Groups(BaseModelView view) : BaseMultiStyleListFunction(view, FunctionID.CFD, true)
    {
        public string Shown => Names(List1) + ": " + Names(List2);

        public bool LeadsOn => NextBtn.IsVisible;

        public void Touch(int group) => SelectItemByIndex(List1, group);

        public void Fold()
        {
            // The state is flipped by hand before the event fires, so that a handler reads the new
            // value.
            SelectButton.IsSelected = !SelectButton.IsSelected;
            SelectButton.OnClick.Fire();
        }

        /// <summary>
        /// Only items get the star; a selected group in List1 stays unmarked.
        /// </summary>
        private string Names(UiList list) => string.Join(
            ' ', list.Children.Cast<UiButton>().Select(button => (list == List2 && button.IsSelected ? "*" : "") + button.Text));
    }

    private sealed class TreeMenu(BaseModelView view) : BaseKFRightMenuFunction(view, FunctionID.CFD, true)
    {
        public string Shown => string.Join(' ', TreeList.Children.Select(row => row.DataB is null ? "-" : row.Text));

        public override void UiInstanceAfter()
        {
            base.UiInstanceAfter();
            var root = new KFRightMenuRoot("", null, true);
            root.Children.AddRange([Folder("A", "a1", "a2"), Folder("B", "b1")]);
            InitTreeMenu(root, null);
        }

        public void Open(string folder) => TreeList.NodeOf(Row(folder))!.IsExpanded = true;

        /// <summary>
        /// Finds only rows that are listed now: an entry of a closed folder makes First throw.
        /// </summary>
        public UiObject Row(string name) => TreeList.Children.First(row => row.Text == name);

        /// <summary>
        /// A row counts as rounded when the chosen corner of its "icon" graph is exactly 10; rows
        /// without such a graph are passed over.
        /// </summary>
        public string WithCorner(Func<Corners, float> corner) => string.Join(' ', TreeList.Children
            .Where(row => ((UiComponent)row).GetChild("icon") is UiGraph ground && corner(ground.Look.Corners) == 10).Select(row => row.Text));

        private static KFRightMenuRoot Folder(string name, params string[] entries)
        {
            var folder = new KFRightMenuRoot(name, null, true);
            folder.Children.AddRange(entries.Select(entry => new KFRightMenuRoot(entry, entry, false)));
            return folder;
        }
    }
}
