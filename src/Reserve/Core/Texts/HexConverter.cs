using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Colours as "RRGGBBAA".</summary>
public static class HexConverter
{
    public static string ColorToHex(Colour colour) => System.Buffers.Binary.BinaryPrimitives.ReverseEndianness(colour.Packed).ToString("X8");

    /// <summary>Also with "0x" or "#" before it, and without the last pair for a solid colour.</summary>
    public static Colour HexToColor(string text) => Colour.Parse(text.Replace("0x", ""));
}
