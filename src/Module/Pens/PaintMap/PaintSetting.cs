using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The brush of the paint map.</summary>
public sealed class PaintSetting
{
    /// <summary>The larger side of a window for which the widths are given.</summary>
    private const float DesignSide = 2048;

    /// <summary>Thin, middle, thick.</summary>
    private static readonly float[] widths = [4, 12, 20];

    /// <summary>In the order of the buttons.</summary>
    public static Colour[] Colours { get; } = [.. PenLooks.Colours.Take(5), Colour.White];

    public Colour Colour { get; set; } = Colours[0];

    public int Thickness { get; set; } = 1;

    public float TextSize => 60 * Unit;

    /// <summary>In pixels.</summary>
    public float Width => widths[Thickness] * Unit;

    private static float Unit => MathF.Max(World.Current.Screen.Width, World.Current.Screen.Height) / DesignSide;
}
