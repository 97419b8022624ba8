/*
 * Keeps a tree of LayerInfo nodes in step with the parts of a model view. EnterPanel starts a
 * routine that reads the tree on a worker thread if there is none, takes over the state of the
 * view and then shows the panel. FollowView does that takeover again on later messages: first
 * existence and selection from the leaves up, then what is shown of each part. Subclasses supply
 * the reading, the panel and what happens on opening and closing. RefreshPanel drops the tree, and
 * the next opening reads it anew.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The body as a tree of groups and parts: what of it is shown and selected in a view.</summary>
public abstract class BaseModelLayerFunction : BaseModelFunction
{
    /// <summary>
    /// Leaves by their name in the tree, which has no prefix of the view. If a name occurs twice,
    /// the leaf joined last is the one found.
    /// </summary>
    private readonly Dictionary<string, LayerInfo> allLeaf = [];
    private Action? OnCloseBack;
    /// <summary>
    /// Stops a second opening while one is under way, and is asked again after the load, so that a
    /// panel closed meanwhile isn't shown.
    /// </summary>
    private bool isEntered;

    protected BaseModelLayerFunction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active)
    {
        AnatomyModelView = view as AnatomyModelView;
        // The event is read when the group calls back, so listeners that join later are reached
        // too.
        selectGroup = new LayerStateGroup(() => onRefreshUI?.Invoke());
    }

    /// <summary>The tree's display must be drawn anew.</summary>
    public event Action? onRefreshUI;

    public AnatomyModelView? AnatomyModelView { get; }

    public UIPanelProxy? CurrentUiPanelProxy { get; protected set; }

    /// <summary>The root; none before the tree was opened.</summary>
    public LayerInfo? allMenuDatas { get; private set; }

    /// <summary>What the panel lists, in order.</summary>
    public List<LayerInfo> modelList { get; } = [];

    public LayerStateGroup selectGroup { get; }

    public abstract bool IsExpendLevelOne();

    /// <summary>Reads the tree; called on a worker thread.</summary>
    protected abstract LayerInfo? ReadLayerData();

    protected abstract void OverrideUiInstance(bool isHorizontal);

    protected abstract void EnterLayerEvent();

    protected abstract void CloseLayerEvent();

    public abstract void DisplayModels(List<string> names);

    public abstract void HideModels(List<string> names);

    public abstract void SelectModels(LayerInfo node, List<string> names);

    public override void UiInstance(bool isHorizontal) => OverrideUiInstance(isHorizontal);

    /// <summary>
    /// Only an open panel is shown again. The true tells it that the tree was there already, as
    /// wasLoaded does in ShowPanel.
    /// </summary>
    public override Action? PrepareNewForm() => () =>
    {
        if (isEntered && CurrentUiPanelProxy is { } panel)
        {
            UiManager.Show(panel, new object[] { this, true });
        }
    };

    public override void UiDispose()
    {
    }

    public override void UiDisplay(bool visible)
    {
        if (visible)
        {
            CurrentUiPanelProxy?.Show(true, false, true, false);
        }
        else
        {
            CurrentUiPanelProxy?.Hide(true, false, false);
        }
    }

    public override void Exit()
    {
        // Cleared before the tree is dropped, so that a ShowPanel still waiting for its data
        // doesn't bring the panel up.
        isEntered = false;
        base.Exit();
        DisposePanel();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.OpenLayer:
                EnterPanel(null);
                break;
            // The condition holds for both messages: without a tree there is nothing to bring in
            // step, and the next opening takes over the view's state anyway.
            case SceneMessageCMD.Reset or SceneMessageCMD.RefreshLayerMenuUiState when allMenuDatas is not null:
                FollowView();
                break;
        }
    }

    public void EnterPanel(Action? closed)
    {
        // Replaced even when the panel is already open, so closing runs the callback given last.
        OnCloseBack = closed;
        if (!isEntered)
        {
            isEntered = true;
            EnterLayerEvent();
            Tick.StartRoutineInvoke(ShowPanel());
        }
    }

    public void ExitPanel()
    {
        isEntered = false;
        UiDisplay(false);
        OnCloseBack?.Invoke();
        // Forgotten after its call, so that a second ExitPanel doesn't run it again.
        OnCloseBack = null;
        CloseLayerEvent();
    }

    /// <summary>Forgets the tree; it is read again when it is needed.</summary>
    public void RefreshPanel()
    {
        allMenuDatas = null;
        allLeaf.Clear();
        modelList.Clear();
        selectGroup.currentShowItems.Clear();
    }

    public void DisposePanel() => RefreshPanel();

    public void RefreshUI(bool isInit)
    {
        // An initial refresh folds the list back to the root alone; any other keeps the list and
        // only asks for a redraw.
        if (isInit && allMenuDatas is not null)
        {
            modelList.Clear();
            modelList.Add(allMenuDatas);
        }

        onRefreshUI?.Invoke();
    }

    /// <summary>Takes over what the view shows of one part, with the groups above it.</summary>
    public void DispatchSingleChildLogic(string name, Model part)
    {
        // The view's name loses its prefix to match the tree. Parts that the tree doesn't have,
        // and parts already destroyed, are passed over.
        if (allLeaf.TryGetValue(AnatomyModelView!.GetModelNameNoPrefix(name), out LayerInfo? leaf) && part.Alive() is not null)
        {
            // Hidden is tested first, so a translucent part that is switched off counts as hidden.
            leaf.DispatchFromChild(!part.Object.IsOn ? MenuItemShow.hide : part.isTranslucent ? MenuItemShow.trans : MenuItemShow.show);
        }
    }

    /// <summary>Takes over what the view shows and has selected.</summary>
    internal void FollowView()
    {
        SetCurrentLayerBySubmodel();
        DispatchChildLogic();
    }

    internal void Take(LayerInfo root)
    {
        RefreshPanel();
        allMenuDatas = root;
        Join(root, null);
    }

    private IEnumerator ShowPanel()
    {
        yield return null;
        // Noted before the load, because afterwards the tree would be there in either case and the
        // panel couldn't be told which it was.
        bool wasLoaded = allMenuDatas is not null;
        if (!wasLoaded)
        {
            Task<LayerInfo?> reading = Task.Run(ReadLayerData);
            yield return Wait.For(reading);
            // If reading failed or gave nothing, the tree stays absent and the panel is still
            // shown. Take runs here in the routine, not on the worker thread.
            if (reading.IsCompletedSuccessfully && reading.Result is { } root)
            {
                Take(root);
            }
        }

        FollowView();
        if (isEntered && CurrentUiPanelProxy is { } panel)
        {
            UiManager.Show(panel, new object[] { this, wasLoaded });
        }
    }

    /// <summary>
    /// Links each node to its parent, to this function and to its definitions, from the root down,
    /// and enters the leaves in allLeaf.
    /// </summary>
    private void Join(LayerInfo node, LayerInfo? above)
    {
        node.parent = above;
        node.modelLayerFunction = this;
        node.parentInfo = ResModelParentDefined.GetInstance().GetDefinitionByName(node.name);
        if (node.isLeafNode)
        {
            node.submodelInfo = SubmodelDefined.GetInstance().GetDefByName(node.name);
            allLeaf[node.name] = node;
        }

        Array.ForEach(node.children, child => Join(child, node));
    }

    private void SetCurrentLayerBySubmodel()
    {
        if (allMenuDatas is { } root)
        {
            TakeOver(root);
        }
    }

    /// <summary>A group is there with one of its parts, and selected with all of them.</summary>
    private void TakeOver(LayerInfo node)
    {
        // Children come first, because a group's state is worked out from theirs.
        Array.ForEach(node.children, TakeOver);
        Model? part = node.isLeafNode ? node.model : null;
        node.isExist = node.isLeafNode ? part is not null : Array.Exists(node.children, child => child.isExist);
        // One unselected child is enough to leave the group unselected: with two of three
        // selected, the group isn't.
        bool isSelected = node.isLeafNode ? part is { isSeleted: true } : Array.TrueForAll(node.children, child => child.isSelected);
        // A node that isn't in the view keeps its selection as it was, and the select group is
        // called only where something differs.
        if (node.isExist && node.isSelected != isSelected)
        {
            selectGroup.ChangeCurrent(node, isSelected);
        }
    }

    private void DispatchChildLogic()
    {
        // Without a view there are no parts to go through, but the redraw is still asked for.
        foreach ((string name, Model part) in AnatomyModelView?.CurrentModelData ?? [])
        {
            DispatchSingleChildLogic(name, part);
        }

        onRefreshUI?.Invoke();
    }
}
