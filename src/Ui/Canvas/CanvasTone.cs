using Kelto.Engine;

namespace Kelto.Ui.Canvas;

public enum ToneUse
{
    Colour,
    Fill,
    Line,
}

/// <summary>A colour by its name in the design. Names that belong to the ground under the 3D picture follow it.</summary>
public sealed class CanvasTone : Component
{
    public string Name { get; set; } = "";

    public ToneUse Use { get; set; }

    /// <summary>A ground of its own; none follows the one under the 3D picture.</summary>
    public string? Ground { get; set; }

    /// <summary>Gives something visible a colour by its name.</summary>
    public static void Set(CanvasGraphic face, string name, ToneUse use)
    {
        CanvasTone tone = face.Object.Add<CanvasTone>();
        (tone.Name, tone.Use) = (name, use);
        tone.Apply();
    }

    public void Apply()
    {
        if (!Palette.Current.TryFind(Name, Ground ?? Palette.Current.Ground, out Colour colour) || Object.Get<CanvasGraphic>() is not { } face)
        {
            return;
        }

        if (face is CanvasBox box && Use != ToneUse.Colour)
        {
            box.Look = Use == ToneUse.Fill ? box.Look with { Fill = colour } : box.Look with { Line = colour };
        }
        else
        {
            face.Colour = colour;
        }
    }

    protected override void SwitchedOn()
    {
        Apply();
        Palette.Current.GroundChanged += Apply;
    }

    protected override void SwitchedOff() => Palette.Current.GroundChanged -= Apply;
}
