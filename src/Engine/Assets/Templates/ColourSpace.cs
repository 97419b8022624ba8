/*
 * Converts colours between linear light and sRGB, as single float parts or packed into 32 bits.
 * The packed forms look up each byte in a table that is worked out once from the float forms.
 */
namespace Kelto.Engine;

/// <summary>Template files hold amounts of light; the engine's colours are those of the screen (sRGB).</summary>
internal static class ColourSpace
{
    /// <summary>
    /// The index is the byte that comes in: 128 is 0.502 of light, ToScreen makes it 0.737, and 188
    /// is stored.
    /// </summary>
    private static readonly byte[] toScreen = [.. Enumerable.Range(0, 256).Select(value => Byte(ToScreen(value / 255f)))];
    private static readonly byte[] toLight = [.. Enumerable.Range(0, 256).Select(value => Byte(ToLight(value / 255f)))];

    public static float ToScreen(float light) =>
        light <= 0.0031308f ? light * 12.92f : (1.055f * MathF.Pow(light, 1 / 2.4f)) - 0.055f;

    public static float ToLight(float screen) =>
        screen <= 0.04045f ? screen / 12.92f : MathF.Pow((screen + 0.055f) / 1.055f, 2.4f);

    public static uint ToScreen(uint rgba) => Map(rgba, toScreen);

    public static uint ToLight(uint rgba) => Map(rgba, toLight);

    /// <summary>
    /// The three low bytes go through the table; the top one, the opacity, is no amount of light
    /// and stays as it is.
    /// </summary>
    private static uint Map(uint rgba, byte[] table) =>
        table[rgba & 255] | ((uint)table[(rgba >> 8) & 255] << 8) | ((uint)table[(rgba >> 16) & 255] << 16) | (rgba & 0xFF000000);

    private static byte Byte(float part) => (byte)MathF.Round(part * 255);
}
