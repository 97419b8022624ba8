namespace Kelto.Module;

/// <summary>A part as a search finds it.</summary>
public sealed class SearchModelEntity
{
    public string SmName { get; set; } = "";

    public string ChName { get; set; } = "";

    public string EnName { get; set; } = "";

    public List<string> ModelList { get; set; } = [];
}
