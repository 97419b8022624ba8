/*
 * Masks the bytes of a text before Base64 and again after decoding; both directions need the same
 * encoding.
 */
using System.Text;

namespace Kelto.Module;

/// <summary>Makes a text unreadable at a glance. It protects nothing.</summary>
public static class Base64Helper
{
    private const byte Mask = 0x5A;

    public static string Base64Encode(string text, Encoding? encoding = null) =>
        Convert.ToBase64String(Masked((encoding ?? Encoding.UTF8).GetBytes(text)));

    public static string Base64Decode(string text, Encoding? encoding = null) =>
        (encoding ?? Encoding.UTF8).GetString(Masked(Convert.FromBase64String(text)));

    /// <summary>
    /// XOR undoes itself, so one method serves both directions: 0x41 becomes 0x1B, then 0x41 again.
    /// </summary>
    private static byte[] Masked(byte[] bytes) => Array.ConvertAll(bytes, unit => (byte)(unit ^ Mask));
}
