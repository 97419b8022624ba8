namespace Kelto.Module;

/// <summary>One system of the body and how many of its layers are shown; a menu has copies of its own to change.</summary>
public sealed class LayerSteps(KeltoRightMenuDefinition source)
{
    public int RmId { get; } = source.RmId;

    /// <summary>The caption, by which the menu's steps name the system too.</summary>
    public string RmName { get; } = source.RmName;

    public string IconUrl { get; } = source.IconUrl;

    public int TotalLayer { get; } = source.TotalLayer;

    /// <summary>Layers 1 to this one are shown.</summary>
    public int NowLayerNo { get; private set; } = source.InitLayerNo;

    /// <summary>The share of layers shown, as the item's ground tells it.</summary>
    public float Share => TotalLayer == 0 ? 0 : (float)NowLayerNo / TotalLayer;

    public bool IsAtTop => NowLayerNo >= TotalLayer;

    public bool IsAtBottom => NowLayerNo <= 0;

    /// <summary>Goes one layer up; the parts of the layer that appears, or none at the top.</summary>
    public List<string>? Add()
    {
        if (IsAtTop)
        {
            return null;
        }

        NowLayerNo++;
        return PartsOf(NowLayerNo);
    }

    /// <summary>Goes one layer down; the parts of the layer that vanishes, or none at the bottom.</summary>
    public List<string>? Minus()
    {
        if (IsAtBottom)
        {
            return null;
        }

        NowLayerNo--;
        return PartsOf(NowLayerNo + 1);
    }

    /// <summary>Follows what is shown: the highest layer seen, by its number in the content's tables.</summary>
    public void Follow(int? highestLayer) =>
        NowLayerNo = highestLayer is { } layer ? 1 + source.LayerStrList.IndexOf($"{layer}") : 0;

    /// <summary>Whether any part of its layers is among those of a view.</summary>
    public bool HasAnyOf(Dictionary<string, Model> parts) =>
        source.KeltoRightMenuDataDefinitions.Exists(row => row.ModelNameList.Exists(parts.ContainsKey));

    /// <summary>Rows are found by their layer's number: the table's order need not be that of the layers.</summary>
    private List<string> PartsOf(int position)
    {
        string number = source.LayerStrList[position - 1];
        return source.KeltoRightMenuDataDefinitions.Find(row => $"{row.LayerNo}" == number)?.ModelNameList ?? [];
    }
}
