/*
 * Gives the MD5 digest of the bytes as 32 lowercase hexadecimal digits.
 */
using System.Security.Cryptography;

namespace Kelto.Module;

public static class MD5Util
{
    public static string GetHash(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
