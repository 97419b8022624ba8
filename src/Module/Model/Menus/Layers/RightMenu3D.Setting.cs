namespace Kelto.Module;

/// <summary>For those who know the layer that they want.</summary>
public partial class RightMenu3D
{
    /// <summary>Entries count from 1; others are left alone.</summary>
    public void SetModelLayer(int index, int layer)
    {
        if (index >= 1 && index <= items.Count)
        {
            SetModelLayer(items[index - 1].Layers.RmName, layer);
        }
    }

    /// <summary>Steps an entry until it shows the layer, or its last one.</summary>
    public void SetModelLayer(string name, int layer)
    {
        if (items.Find(item => item.Layers.RmName == name)?.Layers is not { } steps)
        {
            return;
        }

        int wanted = Math.Clamp(layer, 0, steps.TotalLayer);
        while (steps.NowLayerNo != wanted)
        {
            Step(name, isAdd: steps.NowLayerNo < wanted, userClick: false);
        }
    }
}
