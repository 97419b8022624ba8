namespace Kelto.Module;

/// <summary>A row of a list page.</summary>
public class MyData
{
    public int num { get; set; }
}
