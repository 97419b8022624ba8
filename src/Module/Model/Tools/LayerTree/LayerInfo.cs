namespace Kelto.Module;

/// <summary>A group or part of the body in the tree of layers.</summary>
public sealed class LayerInfo(string name, LayerInfo[] children)
{
    private MenuItemShow shown;

    public string name { get; } = name.Trim();

    public LayerInfo[] children { get; } = children;

    public LayerInfo? parent { get; internal set; }

    public BaseModelLayerFunction? modelLayerFunction { get; internal set; }

    public SubmodelDefinition? submodelInfo { get; internal set; }

    public ResModelParentDefinition? parentInfo { get; internal set; }

    /// <summary>The view holds it, or something in it.</summary>
    public bool isExist { get; set; }

    public bool isSelected { get; internal set; }

    public bool isExpend { get; set; }

    /// <summary>How far the row is indented.</summary>
    public int parentNum { get; set; }

    public bool isLeafNode => children.Length == 0;

    /// <summary>The part of the view, which may put a prefix before its name.</summary>
    public Model? model => modelLayerFunction?.AnatomyModelView is { } view ? view.GetModelByName(view.GetModelNameAddPrefix(name)) : null;

    /// <summary>Set, it goes down to all below and is told to those above.</summary>
    public MenuItemShow state
    {
        get => shown;
        set
        {
            Take(value);
            DispatchParentByChild();
        }
    }

    public IEnumerable<LayerInfo> Leaves => isLeafNode ? [this] : children.SelectMany(child => child.Leaves);

    /// <summary>The name in the language of now; a node that no table knows keeps its own.</summary>
    public string Title => !string.IsNullOrWhiteSpace(parentInfo?.ch_name) ? parentInfo.ch_name : submodelInfo?.sm_ch_name ?? name;

    /// <summary>Sets what the view shows of a part; only those above follow.</summary>
    public void DispatchFromChild(MenuItemShow seen)
    {
        shown = seen;
        DispatchParentByChild();
    }

    private void Take(MenuItemShow value)
    {
        shown = value;
        if (isSelected && value != MenuItemShow.show)
        {
            modelLayerFunction?.selectGroup.ChangeChildren(this, false);
        }

        if (value != MenuItemShow.mix)
        {
            Array.ForEach(children, child => child.Take(value));
        }
    }

    private void DispatchParentByChild()
    {
        for (LayerInfo? above = parent; above is not null; above = above.parent)
        {
            above.shown = Sum(above.children.Where(child => child.isExist));
        }
    }

    private static MenuItemShow Sum(IEnumerable<LayerInfo> parts)
    {
        MenuItemShow[] states = [.. parts.Select(part => part.shown)];
        bool isSeen = Array.Exists(states, state => state is MenuItemShow.show or MenuItemShow.trans);
        return Array.Exists(states, state => state == MenuItemShow.mix) || (isSeen && states.Contains(MenuItemShow.hide)) ? MenuItemShow.mix
            : isSeen ? MenuItemShow.show
            : MenuItemShow.hide;
    }
}
