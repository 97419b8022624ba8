/*
 * Keeps a tree of folders and rows beside a motion and turns taps on it into actions on the body,
 * the pens and a pop-out. After UiInstance has made the panel, WaitForUIInstanceAndDataLoad binds
 * it and calls AddFolders, which a subclass may override. A tap on a folder passes through Follow,
 * which runs the folder's action when its name changes; a tap on a row sets the chosen node and
 * then runs the row's action, which may read that choice. The nodes carry their rows as data and
 * outlive the page, so a new form only binds again and takes them over.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The tools beside a motion: folders with rows, one folder open at a time. The systems of the body show and hide their layers; with
/// the teaching folder the pens are on.
/// </summary>
public abstract class MotionTreeMenu(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    /// <summary>Shows the pop-out beside the rows.</summary>
    private const string PopOut = "c1";
    private const string PenOptions = "paintshare";

    /// <summary>
    /// In the order of adding. Teach reads the first one as the teaching folder, so AddTeaching has
    /// to come before other folders.
    /// </summary>
    private readonly List<UiTreeNode> folders = [];
    private PenOptions? pens;
    /// <summary>
    /// The row tapped last; null after a second tap on it and after CloseAll. Folders are not
    /// stored here.
    /// </summary>
    private UiTreeNode? chosen;

    /// <summary>The care mode has no pens, and a page in large print for portrait.</summary>
    protected virtual bool IsCare => false;

    protected UIGcomponentAgent RightMenu { get; private set; } = null!;

    protected UiTree RightTree { get; private set; } = null!;

    protected UiComponent Page => RightMenu.TargetPanel;

    protected AnatomyModelView Body => (AnatomyModelView)ModelView;

    protected abstract List<KeltoRightMenuDefinition> RightMenuDefinitions { get; }

    public override void UiInstance(bool isHorizontal)
    {
        (string package, string component) = (isHorizontal, IsCare) switch
        {
            (true, _) => ("AnimRightMenu", "AnimRightMenu_H"),
            (_, true) => ("GH_AnimRightMenu", "AnimRightMenu_V"),
            _ => ("AnimRightMenu", "AnimRightMenu_V_NEW"),
        };
        RightMenu = UiManager.CreateGcomponentAgent(this, package, component, true, UIDisplayArea.Right, 30, AnchorPoint.Null);
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        // Binding comes first: AddFolders puts nodes into RightTree and uses the pens, and both
        // are null until then.
        BindPage();
        AddFolders();
        RightMenu.ChangeColor();
    }

    /// <summary>Folders and rows move to the new page as they are. While somebody draws, the old one stays.</summary>
    public override Action? PrepareNewForm()
    {
        // A folder with a Tap keeps something switched on while it is open, as teaching does with
        // the pens. One such open folder is enough to refuse the new form.
        if (folders.Exists(static folder => folder.IsExpanded && ((MotionMenuRow)folder.Data!).Tap is not null))
        {
            return null;
        }

        // Read from the old page now. The chosen node survives the change, so running its action
        // again fills and opens the pop-out on the new page.
        bool isPoppedOut = Page.GetController(PopOut)!.SelectedIndex > 0;
        return () =>
        {
            BindPage();
            folders.ForEach(folder => RightTree.RootNode.AddChild(folder));
            if (isPoppedOut)
            {
                ((MotionMenuRow?)chosen?.Data)?.Tap?.Invoke();
            }

            RightMenu.ChangeColor();
        };
    }

    public override void UiDisplay(bool visible) => RightMenu?.SetShown(visible);

    public override void FreeScreenCenterBySystem()
    {
        base.FreeScreenCenterBySystem();
        CloseAll();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // Only an explicit false closes here; a ShowTeachPanel with true or without a value
        // changes nothing.
        if (cmd == SceneMessageCMD.CancelSelect || (cmd == SceneMessageCMD.ShowTeachPanel && para is false))
        {
            CloseAll();
        }
    }

    protected virtual void AddFolders()
    {
        AddTeaching();
        AddSystems(isOpen: true);
    }

    protected void AddTeaching()
    {
        if (IsCare)
        {
            return;
        }

        UiTreeNode folder = AddFolder(new MotionMenuRow("教学", "ui://ma7e3e1slje466", Teach)
        {
            OpenName = "退出教学", OpenIcon = "ui://ma7e3e1slje467",
        });
        pens!.Row = AddRow(folder, new MotionMenuRow("画笔选项", pens.Icon(isOpen: false), ShowPens));
        AddRow(folder, new MotionMenuRow("清除所有", "ui://ma7e3e1slje46a", () =>
        {
            SendMessageInModelView(FunctionID.All, SceneMessageCMD.ClearPenHandwriting, null);
            CloseAll();
        }));
    }

    protected void AddSystems(bool isOpen)
    {
        if (RightMenuDefinitions.Count == 0)
        {
            return;
        }

        UiTreeNode folder = AddFolder(new MotionMenuRow("系统", "ui://ma7e3e1slje46g") { OpenIcon = "ui://ma7e3e1slje46h" });
        foreach (KeltoRightMenuDefinition menu in RightMenuDefinitions)
        {
            var layers = new SystemLayers(menu);
            AddRow(folder, new MotionMenuRow(layers.Name, layers.IconUrl) { Layers = layers });
        }

        // Goes through Follow and not straight to IsExpanded, so that the icon fits the state from
        // the start.
        Follow(folder, isOpen);
    }

    internal UiTreeNode AddFolder(MotionMenuRow row)
    {
        UiTreeNode folder = AddNode(RightTree.RootNode, row, isFolder: true);
        folders.Add(folder);
        return folder;
    }

    internal UiTreeNode AddRow(UiTreeNode folder, MotionMenuRow row) => AddNode(folder, row, isFolder: false);

    /// <summary>Opens the pop-out for the chosen row, or closes it when that was chosen already.</summary>
    protected void TogglePopOut() => Page.SetControllerIndex(PopOut, chosen is null ? 0 : 1);

    /// <summary>
    /// Drops the choice and closes the pop-out and the pen options; folders stay open or closed as
    /// they are.
    /// </summary>
    protected virtual void CloseAll()
    {
        Choose(null);
        Page.SetControllerIndex(PopOut, 0);
        Page.SetControllerIndex(PenOptions, 0);
        pens?.ShowIcon(isOpen: false);
        FreeScreenCenter(this);
    }

    private void BindPage()
    {
        // The previous pens are handed to the new ones, which belong to the new page; on the first
        // call there are none.
        pens = new PenOptions(this, Page, pens);
        RightTree = (UiTree)Page.GetChild("n108")!;
        RightTree.TreeNodeRender = Render;
        RightTree.OnClickItem.Set(context => Tapped(RightTree.NodeOf((UiObject)context.Data!)));
        Page.On("n100", CloseAll);
    }

    private static UiTreeNode AddNode(UiTreeNode parent, MotionMenuRow row, bool isFolder) =>
        parent.AddChild(new UiTreeNode(isFolder) { Data = row, Text = row.Name, Icon = PackagedIcon.Of(row.Icon) });

    private void Render(UiTreeNode node, UiComponent cell)
    {
        var row = (MotionMenuRow)node.Data!;
        var steps = (UiComponent)cell.GetChild("n44")!;
        steps.OnClick.Set(static context => context.StopPropagation()); // it lies on the row, which a touch would close
        steps.On("n55", () => Step(node, isMore: true));
        steps.On("n59", () => Step(node, isMore: false));
        (cell as UiButton)?.IsSelected = false;
        ShowState(node);
        ShowLevel(node, row.Layers);
    }

    private void Tapped(UiTreeNode? node)
    {
        if (node?.Data is not MotionMenuRow row)
        {
            return;
        }

        if (node.IsFolder)
        {
            CloseAll();
            bool isSwitch = row.Tap is not null; // the pens stay on while other folders open and close
            // This can keep a folder open or close it, but not open it: IsExpanded must already
            // tell the tapped folder's new state. With teaching open, opening the systems closes
            // other plain folders and keeps teaching, which has a Tap. A tap on teaching itself
            // closes no other folder.
            folders.ForEach(folder => Follow(folder, folder.IsExpanded && (folder == node || isSwitch || ((MotionMenuRow)folder.Data!).Tap is not null)));
        }
        else
        {
            bool wasChosen = chosen == node;
            Page.SetControllerIndex(PopOut, 0);
            Page.SetControllerIndex(PenOptions, 0);
            // Chosen before the action runs, because ShowPens and TogglePopOut read the choice to
            // tell opening from closing. A second tap on the same row clears it and so closes.
            Choose(wasChosen ? null : node);
            row.Tap?.Invoke();
            // Shown again after the action, which can change more rows than the tapped one: going
            // from one dye to another takes the frame from the first.
            node.Parent!.Children.ToList().ForEach(ShowState);
        }

        RightMenu.ChangeColor();
    }

    /// <summary>A folder's name tells whether it is open; what it switches follows.</summary>
    private static void Follow(UiTreeNode folder, bool isOpen)
    {
        var row = (MotionMenuRow)folder.Data!;
        // Set before the action below, since Teach reads IsExpanded to tell on from off.
        folder.IsExpanded = isOpen;
        (string name, string icon) = isOpen ? (row.OpenName, row.OpenIcon) : (row.Name, row.Icon);
        // The name serves as the mark of the last state, so the action does not run again for a
        // folder that stays open. A folder whose open name equals its plain name never runs one.
        bool hasChanged = folder.Text != name;
        (folder.Text, folder.Icon) = (name, icon);
        if (hasChanged)
        {
            row.Tap?.Invoke();
        }
    }

    private void Choose(UiTreeNode? node)
    {
        UiTreeNode? before = chosen;
        chosen = node;
        ShowState(before);
        ShowState(node);
    }

    /// <summary>The chosen row has a frame, and a system's its two buttons.</summary>
    private void ShowState(UiTreeNode? node)
    {
        // A node without a cell is not drawn now; Render comes back here when it gets one.
        if (node?.Cell is { } cell)
        {
            var row = (MotionMenuRow)node.Data!;
            // IsOn, where a row has it, outweighs the choice: a dyed group keeps its frame after
            // CloseAll.
            cell.Show("n70", row.IsOn?.Invoke() ?? node == chosen);
            cell.Show("n44", node == chosen && row.Layers is not null);
        }
    }

    private void Step(UiTreeNode node, bool isMore)
    {
        // The buttons that lead here are shown only on rows with layers, so Layers is not null.
        SystemLayers layers = ((MotionMenuRow)node.Data!).Layers!;
        // The names that Step returns get the model's prefix and are shown or hidden together,
        // according to the direction.
        Body.SetModelsVisible([.. layers.Step(isMore).Select(Body.GetModelNameAddPrefix)], isMore);
        ShowLevel(node, layers);
    }

    private static void ShowLevel(UiTreeNode node, SystemLayers? layers)
    {
        if (node.Cell is { } cell)
        {
            (cell.GetChild("n67") as UiImage)?.FillAmount = layers?.Level ?? 0;
            var steps = (UiComponent)cell.GetChild("n44")!;
            // Both patterns fail on null as well, so a row without layers has both buttons
            // disabled. A full system cannot take more, an empty one cannot give less.
            steps.GetChild("n55")!.IsEnabled = layers is { IsFull: false };
            steps.GetChild("n59")!.IsEnabled = layers is { IsEmpty: false };
        }
    }

    private void Teach()
    {
        bool isOn = folders[0].IsExpanded;
        // The pens' choice goes along only when teaching opens; closing sends null.
        SendMessageInModelView(FunctionID.All, isOn ? SceneMessageCMD.OpenTeach : SceneMessageCMD.CloseTeach, isOn ? pens!.Choice : null);
    }

    private void ShowPens()
    {
        // Tapped has already changed the choice: the first tap finds this row chosen and opens the
        // options, the second finds null and closes them.
        bool isOpen = chosen is not null;
        pens!.ShowIcon(isOpen);
        Page.SetControllerIndex(PenOptions, isOpen ? 1 : 0);
        if (isOpen)
        {
            OccupyScreenCenter(this);
        }
        else
        {
            FreeScreenCenter(this);
        }
    }
}
