using System.Security.Cryptography;
using System.Text;

namespace Kelto.Module;

public static class EncryptUtil
{
    /// <summary>AES without chaining, as the shipped archive is enciphered; bad keys and data are errors.</summary>
    public static byte[] Decrypt(byte[] bytes, string key)
    {
        using Aes cipher = Aes.Create();
        cipher.Key = Encoding.UTF8.GetBytes(key);
        return cipher.DecryptEcb(bytes, PaddingMode.PKCS7);
    }
}
