namespace Kelto.Module;

/// <summary>A picture that can be ticked.</summary>
public class ImageCheckBtnData
{
    public string Name { get; set; } = "";

    public int NameStrLength { get; set; }

    public string IconUrl { get; set; } = "";

    public bool IsSelect { get; set; }

    public object? data { get; set; }
}
