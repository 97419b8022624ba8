namespace Kelto.Engine;

/// <summary>Draws a glowing line around its object while it is on.</summary>
public sealed class Outline : Component
{
    public Colour Colour { get; set; } = Colour.White;
}
