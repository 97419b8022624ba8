namespace Kelto.Module;

/// <summary>A system of the older right menu: its layers, and how many of them are shown.</summary>
public sealed class RightMenuData
{
    /// <summary>The parts of each layer, by the layer's number.</summary>
    public Dictionary<int, string> rmData { get; } = [];

    /// <summary>How many layers the content has of this system.</summary>
    public int layerNO { get; set; }

    /// <summary>From 0 to <see cref="layerNO"/>.</summary>
    public int nowLayerNo { get; set; }

    /// <summary>The layers' numbers in the order in which they come.</summary>
    public List<int> nowLayerDataList { get; } = [];

    /// <summary>The menu's id.</summary>
    public int iconIndex { get; set; }

    /// <summary>The layers as the content's row has them.</summary>
    public string rm_layerlist_list { get; set; } = "";

    /// <summary>Positions whose parts are still to come; one that is left meanwhile isn't shown any more.</summary>
    internal HashSet<int> Awaited { get; } = [];

    /// <summary>The parts that the layer at a position holds; 0 is none.</summary>
    internal List<string> PartsAt(int position) =>
        nowLayerDataList.ElementAtOrDefault(position - 1) is var number and > 0
            && rmData.GetValueOrDefault(number) is { Length: > 0 } names
            ? [.. names.Split(',')]
            : [];

    internal IEnumerable<string> AllParts => Enumerable.Range(1, nowLayerDataList.Count).SelectMany(PartsAt);
}
