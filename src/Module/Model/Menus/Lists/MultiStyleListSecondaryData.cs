namespace Kelto.Module;

/// <summary>A group or an item of a list with two levels.</summary>
public class MultiStyleListSecondaryData
{
    public string name { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string iconurl { get; set; } = "";

    public object? data { get; set; }

    public MultiStyleListSecondaryData? parent { get; set; }

    public List<MultiStyleListSecondaryData> children { get; set; } = [];
}
