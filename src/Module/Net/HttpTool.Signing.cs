using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Kelto.Module;

/// <summary>
/// Queries whose values travel as one enciphered "sign", and enciphered members of answers. Key and IV come from
/// settings that the server shares, with the token as salt; this is a form of the wire, not a protection.
/// </summary>
public static partial class HttpTool
{
    private const int KeyRounds = 1000;

    public static void HttpGetWithHeaderToken_AES(
        string urlInterface, Dictionary<string, object?>? param, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        HttpGetWithHeaderToken(AddSign(urlInterface, param), onSuccess, onError, headerForm, urlType);

    public static IEnumerator HttpGetWithHeaderTokenAsync_AES(
        string urlInterface, Dictionary<string, object?>? param, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou)
    {
        yield return HttpGetWithHeaderTokenAsync(AddSign(urlInterface, param), onSuccess, onError, headerForm, urlType);
    }

    public static byte[] PBKDF2(string password, string salt, int iterations, int keyLength) =>
        Rfc2898DeriveBytes.Pbkdf2(
            Encoding.UTF8.GetBytes(password), Encoding.UTF8.GetBytes(salt), iterations, HashAlgorithmName.SHA256, keyLength);

    public static byte[] PBkdfJiaMi(string password) => PBKDF2(password, GetToken(), KeyRounds, 16);

    public static string EncryptByAES(string plainText)
    {
        using Aes cipher = Cipher(out byte[] iv);
        return ByteArrayToBase64(cipher.EncryptCbc(Encoding.UTF8.GetBytes(plainText), iv));
    }

    public static string Decrypt(string cipherText)
    {
        using Aes cipher = Cipher(out byte[] iv);
        return Encoding.UTF8.GetString(cipher.DecryptCbc(Base64ToByteArray(cipherText), iv)).TrimStart('\uFEFF');
    }

    /// <summary>The value of "sign", ready for an address: the same for the same entries in any order.</summary>
    public static string AesSortParam(Dictionary<string, object?>? param)
    {
        Dictionary<string, object?> sorted = (param ?? [])
            .OrderBy(entry => entry.Key, StringComparer.OrdinalIgnoreCase)
            .ThenByDescending(entry => entry.Key, StringComparer.Ordinal) // the small letter first
            .ToDictionary();
        return Uri.EscapeDataString(EncryptByAES(CompactJson.Write(sorted)));
    }

    public static string ByteArrayToBase64(byte[] bytes) => Convert.ToBase64String(bytes);

    public static byte[] Base64ToByteArray(string text) => Convert.FromBase64String(text);

    private static string AddSign(string urlInterface, Dictionary<string, object?>? param) =>
        $"{urlInterface}{(urlInterface.Contains('?') ? '&' : '?')}sign={AesSortParam(param)}";

    private static Aes Cipher(out byte[] iv)
    {
        var cipher = Aes.Create();
        cipher.Key = PBkdfJiaMi(ServerAddresses.Current.SignKeyPassword);
        iv = PBkdfJiaMi(ServerAddresses.Current.SignIvPassword);
        return cipher;
    }
}
