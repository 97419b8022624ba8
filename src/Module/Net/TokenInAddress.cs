using System.Text.RegularExpressions;

namespace Kelto.Module;

/// <summary>Puts the session's token into addresses, and keeps it and other secrets out of the log.</summary>
internal static partial class TokenInAddress
{
    /// <summary>Adds the token as a query value unless the address already has one.</summary>
    public static string Add(string address, string token) =>
        HasToken().IsMatch(address)
            ? address
            : $"{address.TrimEnd('&')}{(address.Contains('?') ? '&' : '?')}token={Uri.EscapeDataString(token)}";

    /// <summary>The text without the values of tokens, passwords and codes.</summary>
    public static string Blank(string text) =>
        InJson().Replace(InQuery().Replace(text, "$1"), "$1\"\"");

    /// <summary>The address as others may have it: without such values.</summary>
    public static string Cut(string address)
    {
        if (address.Split('?', 2) is not [string page, string query])
        {
            return address;
        }

        string left = string.Join('&', query.Split('&').Where(pair => !InQuery().IsMatch("?" + pair)));
        return left.Length > 0 ? $"{page}?{left}" : page;
    }

    [GeneratedRegex(@"[?&]token=")]
    private static partial Regex HasToken();

    private const string Names = @"\w*(?:token|passw|pwd|secret|captcha)\w*|code|verifyCode|msgCode|unionid|openid";

    [GeneratedRegex(@"([?&](?:" + Names + @")=)[^&\s""#]*", RegexOptions.IgnoreCase)]
    private static partial Regex InQuery();

    [GeneratedRegex(@"(""(?:" + Names + @")""\s*:\s*)""(?:[^""\\]|\\.)*""", RegexOptions.IgnoreCase)]
    private static partial Regex InJson();
}
