using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>
/// Reads queries that travel as one enciphered "sign", and enciphers members of answers in the same way. Key and IV
/// come from the settings that the program shares with its servers, with the session's token as salt.
/// </summary>
internal sealed class SignedQuery(Sample sample)
{
    private const int Rounds = 1000;
    private const int KeyLength = 16;

    private readonly Lazy<JsonObject> settings = new(() =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(sample.Content, "AppConfig/Network.json")))!.AsObject());

    /// <summary>The values behind the sign; none when it can't be read with the request's token.</summary>
    public JsonObject? Read(Ask ask)
    {
        try
        {
            using Aes cipher = Cipher(ask, out byte[] iv);
            byte[] plain = cipher.DecryptCbc(Convert.FromBase64String(ask["sign"]), iv);
            return JsonNode.Parse(plain) as JsonObject;
        }
        catch (Exception failure) when (failure is FormatException or CryptographicException or System.Text.Json.JsonException)
        {
            return null;
        }
    }

    public string Write(Ask ask, JsonNode answer)
    {
        using Aes cipher = Cipher(ask, out byte[] iv);
        return Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(answer.ToJsonString(Answer.Json)), iv));
    }

    private Aes Cipher(Ask ask, out byte[] iv)
    {
        byte[] salt = Encoding.UTF8.GetBytes(ask.Token.Length > 0 ? ask.Token : "1");
        var cipher = Aes.Create();
        cipher.Key = Derive("signKeyPassword", salt);
        iv = Derive("signIvPassword", salt);
        return cipher;
    }

    private byte[] Derive(string name, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(
        Encoding.UTF8.GetBytes(settings.Value[name]?.ToString() ?? ""), salt, Rounds, HashAlgorithmName.SHA256, KeyLength);
}
