namespace Kelto.Module;

/// <summary>
/// One system of the body and how many of its layers are shown; a menu has copies of its own to change. Other tools may
/// have hidden parts of these layers: they count as a step of their own, which comes before the next layer.
/// </summary>
/// <param name="isMissing">Whether the view has this part, could show it and doesn't.</param>
public sealed class LayerSteps(KeltoRightMenuDefinition source, Predicate<string> isMissing)
{
    public int RmId { get; } = source.RmId;

    /// <summary>The caption, by which the menu's steps name the system too.</summary>
    public string RmName { get; } = source.RmName;

    public string IconUrl { get; } = source.IconUrl;

    public int TotalLayer { get; } = source.TotalLayer;

    /// <summary>Layers 1 to this one are shown, maybe with gaps.</summary>
    public int NowLayerNo { get; set; } = source.InitLayerNo;

    /// <summary>The share of layers shown, as the item's ground tells it; a layer with gaps counts by its parts.</summary>
    public float Share => TotalLayer == 0 ? 0 : Enumerable.Range(1, NowLayerNo).Sum(ShareOf) / TotalLayer;

    public bool IsAtTop => NowLayerNo >= TotalLayer && Gaps.Count == 0;

    public bool IsAtBottom => NowLayerNo <= 0;

    private List<string> Gaps => [.. Enumerable.Range(1, NowLayerNo).SelectMany(PartsOf).Where(part => isMissing(part))];

    /// <summary>Fills the gaps or goes one layer up; the parts that appear, or none at the top.</summary>
    public List<string>? Add()
    {
        if (IsAtTop)
        {
            return null;
        }

        List<string> gaps = Gaps;
        return gaps.Count > 0 ? gaps : PartsOf(++NowLayerNo);
    }

    /// <summary>Goes down to the next layer of which something is shown; the parts that vanish, or none at the bottom.</summary>
    public List<string>? Minus()
    {
        if (IsAtBottom)
        {
            return null;
        }

        List<string> gone = PartsOf(NowLayerNo--);
        while (NowLayerNo > 0 && PartsOf(NowLayerNo) is { Count: > 0 } parts && parts.TrueForAll(isMissing))
        {
            NowLayerNo--;
        }

        return gone;
    }

    /// <summary>Follows what is shown: the highest layer seen, by its number in the content's tables.</summary>
    public void Follow(int? highestLayer) =>
        NowLayerNo = highestLayer is { } layer ? 1 + source.LayerStrList.IndexOf($"{layer}") : 0;

    /// <summary>Whether any part of its layers is among those of a view.</summary>
    public bool HasAnyOf(Dictionary<string, Model> parts) =>
        source.KeltoRightMenuDataDefinitions.Exists(row => row.ModelNameList.Exists(parts.ContainsKey));

    private float ShareOf(int position)
    {
        List<string> parts = PartsOf(position);
        return parts.Count == 0 ? 1 : 1 - ((float)parts.Count(part => isMissing(part)) / parts.Count);
    }

    /// <summary>Rows are found by their layer's number: the table's order need not be that of the layers.</summary>
    private List<string> PartsOf(int position)
    {
        string number = source.LayerStrList[position - 1];
        return source.KeltoRightMenuDataDefinitions.Find(row => $"{row.LayerNo}" == number)?.ModelNameList ?? [];
    }
}
