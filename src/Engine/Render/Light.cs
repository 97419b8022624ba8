namespace Kelto.Engine;

/// <summary>Light from one direction: along the object's forward axis.</summary>
[InTemplates]
public sealed class Light : Component
{
    public Colour Colour { get; set; } = Colour.White;

    public float Strength { get; set; } = 1;

    protected internal override void SwitchedOn() => World.Single<ShownThings>().Lights.Add(this);

    protected internal override void SwitchedOff() => World.Single<ShownThings>().Lights.Remove(this);
}
