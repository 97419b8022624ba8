namespace Kelto.Module;

/// <summary>The chosen branches of the tree of layers, in the order they were chosen.</summary>
public sealed class LayerStateGroup(Action changed)
{
    public List<LayerInfo> currentShowItems { get; } = [];

    /// <summary>The same before the last choice.</summary>
    public List<LayerInfo> currentShowItems1 { get; private set; } = [];

    /// <summary>Without several selections a choice always selects, and alone.</summary>
    public void Select(LayerInfo node, bool isSelect, bool isMultiType)
    {
        currentShowItems1 = [.. currentShowItems];
        if (!isMultiType)
        {
            isSelect = true;
            currentShowItems.ForEach(item => item.isSelected = false);
            currentShowItems.Clear();
        }

        ChangeChildren(node, isSelect);
        changed();
    }

    public void ChangeCurrent(LayerInfo node, bool isSelect)
    {
        currentShowItems.Remove(node);
        if (isSelect)
        {
            currentShowItems.Add(node);
        }

        node.isSelected = isSelect;
    }

    internal void ChangeChildren(LayerInfo node, bool isSelect)
    {
        if (node.isSelected != isSelect)
        {
            ChangeCurrent(node, isSelect);
        }

        if (node.isExist)
        {
            Array.ForEach(node.children, child => ChangeChildren(child, isSelect));
        }
    }
}
