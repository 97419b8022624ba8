namespace Kelto.Module;

/// <summary>A list of groups and their items.</summary>
public class MultiStyleList
{
    public string defaultName { get; set; } = "";

    public List<MultiStyleListSecondaryData> multiStyleLists { get; set; } = [];
}
