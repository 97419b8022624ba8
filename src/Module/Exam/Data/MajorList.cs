namespace Kelto.Module;

/// <summary>A major; papers belong to one by its number.</summary>
public sealed class MajorList
{
    public string? major_name { get; set; }

    public int major_id { get; set; }
}
