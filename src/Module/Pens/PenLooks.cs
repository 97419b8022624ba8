using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The colours and widths of all pens, in the order of the buttons that choose them.</summary>
internal static class PenLooks
{
    private const float DesignHeight = 1920;

    public static Colour[] Colours { get; } =
        [.. new[] { "#FF4342", "#FEC404", "#03C360", "#0FAFFF", "#9664F1", "#B3B3B3" }.Select(Colour.Parse)];

    /// <summary>Of lines on the screen, in design pixels of an upright page.</summary>
    public static float[] Widths { get; } = [8, 14, 24];

    /// <summary>Of ribbons on the model, before its scale.</summary>
    public static float[] Radii { get; } = [0.05f, 0.07f, 0.11f];

    /// <summary>A width on the screen as it is in the world, some way in front of the camera.</summary>
    public static float WorldWidth(Camera camera, int thickness, float distance) =>
        Widths[thickness] / DesignHeight * 2 * distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360);
}
