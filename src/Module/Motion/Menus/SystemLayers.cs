namespace Kelto.Module;

/// <summary>A system of the body in the menu of a motion. How many layers are shown counts here only: other scenes start from the content's own number.</summary>
internal sealed class SystemLayers(KeltoRightMenuDefinition menu)
{
    private int NowLayerNo = menu.NowLayerNo;

    public string Name => menu.RmName;

    public string IconUrl => menu.IconUrl;

    public bool IsFull => NowLayerNo >= menu.TotalLayer;

    public bool IsEmpty => NowLayerNo <= 0;

    /// <summary>The share of layers that is shown.</summary>
    public float Level => menu.TotalLayer > 0 ? (float)NowLayerNo / menu.TotalLayer : 0;

    /// <summary>The parts of the layer that comes, or that goes; none at either end.</summary>
    public List<string> Step(bool isMore)
    {
        if (isMore ? IsFull : IsEmpty)
        {
            return [];
        }

        NowLayerNo += isMore ? 1 : -1;
        return menu.KeltoRightMenuDataDefinitions.ElementAtOrDefault(isMore ? NowLayerNo - 1 : NowLayerNo)?.ModelNameList ?? [];
    }
}
