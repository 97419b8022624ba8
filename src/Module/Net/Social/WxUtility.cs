/*
 * Exchanges an authorisation code for an access token and then that token for the user's profile,
 * with one web request each. The methods return routines that do nothing until a runner such as
 * Tick.StartRoutineInvoke steps through them. GetUserInfo chains the two requests; both go through
 * Ask, which sends, has Read parse the text, checks that the needed members are there and calls
 * back with the result or null.
 */
using System.Collections;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Turns the code of an authorisation into the person's profile. Callbacks always run; they get none after a
/// failure. Nothing of the answers is logged.
/// </summary>
public static class WxUtility
{
    private const int TimeoutSeconds = 30;

    /// <summary>
    /// Property names must equal the answer's keys, case included, because Read uses the
    /// serializer's default options. Members that the answer lacks stay empty.
    /// </summary>
    public sealed class AccessTokenResponse
    {
        public string access_token { get; set; } = "";
        public string expires_in { get; set; } = "";
        public string refresh_token { get; set; } = "";
        public string openid { get; set; } = "";
        public string scope { get; set; } = "";
        public string unionid { get; set; } = "";
    }

    public sealed class UserInfoResponse
    {
        public string openid { get; set; } = "";
        public string nickname { get; set; } = "";
        public string sex { get; set; } = "";
        public string province { get; set; } = "";
        public string city { get; set; } = "";
        public string country { get; set; } = "";
        public string headimgurl { get; set; } = "";
        public string privilege { get; set; } = "";
        public string unionid { get; set; } = "";
    }

    public static IEnumerator GetUserInfo(string appid, string secret, string code, Action<UserInfoResponse?>? callback)
    {
        AccessTokenResponse? access = null;
        // Ask calls back before its routine ends, so access is set by the time this one resumes,
        // provided that the runner finishes the nested routine first.
        yield return GetAccessToken(appid, secret, code, answer => access = answer);
        if (access is null)
        {
            callback?.Invoke(null);
            yield break;
        }

        yield return ReqUserInfo(access.access_token, access.openid, callback);
    }

    /// <summary>
    /// Both openid and access_token must be present, as the profile request needs the two. A
    /// successful response without them counts as a failure.
    /// </summary>
    public static IEnumerator GetAccessToken(string appid, string secret, string code, Action<AccessTokenResponse?>? callback) =>
        Ask(
            "sns/oauth2/access_token",
            [("appid", appid), ("secret", secret), ("code", code), ("grant_type", "authorization_code")],
            callback,
            answer => answer is { openid.Length: > 0, access_token.Length: > 0 });

    public static IEnumerator ReqUserInfo(string accessToken, string openId, Action<UserInfoResponse?>? callback) =>
        Ask("sns/userinfo", [("access_token", accessToken), ("openid", openId)], callback, answer => answer.openid.Length > 0);

    private static IEnumerator Ask<T>(
        string path, (string Key, string Value)[] query, Action<T?>? callback, Func<T, bool> isWhole)
        where T : class
    {
        // Values are escaped so that they can't break the query: "a+b&c" becomes "a%2Bb%26c".
        string values = string.Join('&', query.Select(pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}"));
        using var request = WebRequest.Get($"{ServerAddresses.Current.SocialLogin}{path}?{values}");
        request.TimeoutSeconds = TimeoutSeconds;
        yield return request.Send();
        T? answer = request.IsOk ? Read<T>(request.Text) : null;
        if (answer is null || !isWhole(answer))
        {
            // Names only the path, since the query carries the secret, the code or the token.
            // Without a failure text, as when members are missing, the HTTP status is logged.
            Log.Error($"Error: {path}: {request.Failure ?? $"HTTP {request.Status}"}");
            answer = null;
        }

        callback?.Invoke(answer);
    }

    /// <summary>Members may be numbers or lists where texts are expected.</summary>
    private static T? Read<T>(string text)
        where T : class
    {
        try
        {
            // Each member is turned into text first, so that string properties accept it: a sex of
            // 1 becomes "1", a list its JSON text and null an empty text. A bare null as the whole
            // answer gives no members, which the caller's check then refuses.
            var members = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text) ?? [];
            string texts = CompactJson.Write(members.ToDictionary(member => member.Key, member => member.Value.ToString()));
            return JsonSerializer.Deserialize<T>(texts);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
