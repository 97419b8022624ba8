using System.Text;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The older request client: the saved session values, JSON calls that return the answer's text, and loaders
/// of texts, pictures and bundles.
/// </summary>
public partial class HttpHelper
{
    public static readonly Encoding ENCODING = new UTF8Encoding(false);

    /// <summary>The member's id while nobody has a session.</summary>
    internal const string Nobody = "InvalidMbID";

    /// <summary>The session's token; "1" stands for none.</summary>
    public static string getToken()
    {
        string token = World.Current.Settings.GetText("token").Replace("\"", "");
        if (string.IsNullOrWhiteSpace(token))
        {
            return "1";
        }

        if (token == "null")
        {
            kelto_log.error_log("token is null");
        }
        else
        {
            kelto_log.kelto_write_log("read缓存token-");
        }

        return token;
    }

    public static string getMbId()
    {
        string id = World.Current.Settings.GetText("mbId");
        if (id.Length == 0)
        {
            kelto_log.error_log("mbid is null");
            return Nobody;
        }

        kelto_log.kelto_write_log("read缓存mbid-" + id);
        return id;
    }

    public static string AddToken(string url) => TokenInAddress.Add(url, getToken());

    public static void AddHeader(WebRequest request)
    {
        request.Headers.Add(("token", getToken()));
        request.Headers.Add(("business", NetInterface.business));
        request.Headers.Add(("app-version", InitConfigHandler._currAppInfo?.AppVersion ?? ""));
    }

    public static string GetHostAddress() => "127.0.0.1";

    public static bool IsIP(string text)
    {
        string[] parts = text.Split('.');
        return parts.Length == 4 && parts.All(part =>
            part.Length is > 0 and <= 3 && part.All(char.IsAsciiDigit) && int.Parse(part, null) <= 255);
    }

    /// <summary>True when the server answers at all.</summary>
    public static async Task<bool> checkNet() => (await Exchange(JsonRequest("GET", AddToken(Api.BaseUrlJiePou)))).IsAnswered;

    /// <summary>Milliseconds from the start of 1970, both in local time.</summary>
    public static long ConvertDataTimeLong(DateTime dt) =>
        (dt - Epoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static DateTime ConvertLongDateTime(long d) => Epoch.AddTicks(d * TimeSpan.TicksPerMillisecond);

    public string ConvertToJsonString<T>(T model) => JsonSerializer.Serialize(model);

    private static DateTime Epoch => DateTime.UnixEpoch.ToLocalTime();
}
