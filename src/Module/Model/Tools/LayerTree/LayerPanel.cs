using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Lists the tree of layers: rows fold out, select a branch, and show or hide it.</summary>
public sealed class LayerPanel : BasePanel
{
    private BaseModelLayerFunction? ctrl;
    private UiList rows = null!;
    private CanvasButton foldAll = null!;

    public override void BaseAwake()
    {
        base.BaseAwake();
        SceneObject group = Object.Find("LayerGroup")!;
        rows = (UiList)group.Find("ScrollView")!.Get<CanvasPart>()!.Shown;
        rows.ItemRenderer = (index, row) => LayerOperateItem.Fill((UiButton)row, Listed[index], this);
        rows.SetVirtual();
        Bind(group, "Title/Cancel", Leave);
        Bind(group, "Bottom/Back", Leave);
        foldAll = Bind(group, "Bottom/Close", OnUnExpand);
    }

    /// <summary>The function and whether its tree was open before.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is not object[] { Length: 2 } values || values[0] is not BaseModelLayerFunction function)
        {
            return;
        }

        Follow(function);
        bool wasLoaded = (bool)values[1];
        function.RefreshUI(!wasLoaded);
        if (!wasLoaded && function.allMenuDatas is { } root)
        {
            Expand(root, true);
            if (function.IsExpendLevelOne())
            {
                Array.ForEach(root.children, child => Expand(child, true));
            }
        }
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        SystemManager.OnHomeBack += Leave;
    }

    public override void BaseOnDisable()
    {
        SystemManager.OnHomeBack -= Leave;
        base.BaseOnDisable();
    }

    public override void BaseOnDestroy()
    {
        Follow(null);
        base.BaseOnDestroy();
    }

    public override void RefreshUI()
    {
        rows.ItemCount = Listed.Count;
        rows.RefreshVirtualList();
        foldAll.IsInteractive = ctrl?.allMenuDatas?.children.Any(node => node.isExpend) ?? false;
    }

    /// <summary>Lists what is directly below a node, or takes all below it off the list.</summary>
    internal void Expand(LayerInfo node, bool isOpen)
    {
        if (ctrl is null || node.isExpend == isOpen)
        {
            return;
        }

        node.isExpend = isOpen;
        if (isOpen)
        {
            Array.ForEach(node.children, child => child.parentNum = node.parentNum + 1);
            ctrl.modelList.InsertRange(ctrl.modelList.IndexOf(node) + 1, node.children);
        }
        else
        {
            Array.ForEach(node.children, child =>
            {
                Expand(child, false);
                ctrl.modelList.Remove(child);
            });
        }

        RefreshUI();
    }

    /// <summary>Shows what was hidden, even in part, and hides the rest.</summary>
    internal void OnChangeNextState(LayerInfo node)
    {
        node.state = node.state switch
        {
            MenuItemShow.hide or MenuItemShow.mix => MenuItemShow.show,
            MenuItemShow.show => MenuItemShow.hide,
            _ => node.state,
        };
        RefreshUI();
        if (node.state == MenuItemShow.show)
        {
            ctrl!.DisplayModels(PartsOf(node));
        }
        else
        {
            ctrl!.HideModels(PartsOf(node));
        }
    }

    /// <summary>One branch alone closes the panel, so that it is seen.</summary>
    internal void SelectEvent(LayerInfo node)
    {
        AnatomyModelView view = ctrl!.AnatomyModelView!;
        bool isMulti = view.SelectManager.GetCurrentSelectionInformation()?.MultiSelectFlag ?? false;
        node.state = MenuItemShow.show;
        ctrl.selectGroup.Select(node, !node.isSelected, isMulti);
        List<string> parts = PartsOf(node);
        if (node.isSelected)
        {
            if (!isMulti)
            {
                ctrl.ExitPanel();
            }

            ctrl.SelectModels(node, parts);
        }
        else
        {
            parts.ForEach(part => view.SendMessageInModelView(view.Id, view.Id, SceneMessageCMD.RemoveMultiSelect, part));
        }

        view.SendMessageInModelView(
            view.Id, FunctionID.RightMenu, SceneMessageCMD.RefreshRightMenuByModelNames, view.GetDisplayModelList());
    }

    private List<LayerInfo> Listed => ctrl?.modelList.FindAll(node => node.isExist && node.parent is not null) ?? [];

    private static List<string> PartsOf(LayerInfo node) =>
        [.. node.Leaves.Where(leaf => leaf.isExist).Select(leaf => leaf.model?.PartName).OfType<string>()];

    private static CanvasButton Bind(SceneObject group, string name, Action action)
    {
        CanvasButton button = group.Find(name)!.Get<CanvasButton>()!;
        button.OnClick.Set(action);
        return button;
    }

    private void Follow(BaseModelLayerFunction? function)
    {
        if (ctrl is not null)
        {
            ctrl.onRefreshUI -= RefreshUI;
        }

        ctrl = function;
        if (ctrl is not null)
        {
            ctrl.onRefreshUI += RefreshUI;
        }
    }

    private void Leave() => ctrl?.ExitPanel();

    private void OnUnExpand() => Array.ForEach(ctrl?.allMenuDatas?.children ?? [], node => Expand(node, false));
}
