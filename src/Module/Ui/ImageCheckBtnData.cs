namespace Kelto.Module;

/// <summary>A button with a picture that can be ticked.</summary>
public class ImageCheckBtnData
{
    public string Name { get; set; } = "";

    public string IconUrl { get; set; } = "";

    public object? data { get; set; }
}
