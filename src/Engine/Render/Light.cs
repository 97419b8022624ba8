namespace Kelto.Engine;

/// <summary>Light from one direction: along the object's forward axis.</summary>
[InTemplates]
public sealed class Light : Component
{
    public Colour Colour { get; set; } = Colour.White;

    public float Strength { get; set; } = 1;
}
