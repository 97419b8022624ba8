using System.Globalization;
using System.Numerics;

namespace Kelto.Engine;

/// <summary>A colour with parts from 0 to 1, as the screen shows it (sRGB).</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static Colour White { get; } = new(1, 1, 1);

    public static Colour Black { get; } = new(0, 0, 0);

    public static Colour Clear { get; } = new(0, 0, 0, 0);

    public Vector4 AsVector => new(R, G, B, A);

    /// <summary>Bytes R, G, B, A from the lowest, as meshes hold colours.</summary>
    public uint Packed => (uint)(Byte(R) | (Byte(G) << 8) | (Byte(B) << 16) | (Byte(A) << 24));

    /// <summary>A share of 0 gives the first colour, 1 the second.</summary>
    public static Colour Between(Colour first, Colour second, float share) => new(
        float.Lerp(first.R, second.R, share), float.Lerp(first.G, second.G, share),
        float.Lerp(first.B, second.B, share), float.Lerp(first.A, second.A, share));

    public static Colour FromBytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA"; anything else is an error.</summary>
    public static Colour Parse(string text) =>
        TryParse(text, out Colour colour) ? colour : throw new FormatException($"'{text}' is no colour.");

    public static bool TryParse(string text, out Colour colour)
    {
        string digits = text.TrimStart('#');
        colour = default;
        if (digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
        {
            return false;
        }

        value = digits.Length == 6 ? (value << 8) | 255 : value;
        colour = FromBytes((int)(value >> 24), (int)(value >> 16) & 255, (int)(value >> 8) & 255, (int)value & 255);
        return true;
    }

    public override string ToString() =>
        $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}" + (A < 1 ? $"{Byte(A):X2}" : "");

    private static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
