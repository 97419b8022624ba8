using System.Security.Cryptography;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

public static class URLUtil
{
    /// <summary>Puts the scheme before an address that has none.</summary>
    public static string GetProtocolURL(string url, bool isSSL)
    {
        string trimmed = url.TrimStart();
        bool hasScheme = trimmed.Contains("https://", StringComparison.OrdinalIgnoreCase)
            || trimmed.Contains("http://", StringComparison.OrdinalIgnoreCase);
        return hasScheme ? trimmed : (isSSL ? "https://" : "http://") + trimmed;
    }
}

public static class FileUtil
{
    public static void CreateDirectory(string path) => Directory.CreateDirectory(path);
}

/// <summary>A console line for development, written only while the switch is on.</summary>
public static class Debugger
{
    private sealed class Switch
    {
        public bool IsOn { get; set; }
    }

    public static bool isEditor
    {
        get => World.Current.Single<Switch>().IsOn;
        set => World.Current.Single<Switch>().IsOn = value;
    }

    public static void Log(object? message)
    {
        if (isEditor)
        {
            Kelto.Engine.Log.Info($"{message}");
        }
    }
}

public static class MD5Helper
{
    public static string GetMd5Hash(MD5 md5, string text) => Convert.ToHexStringLower(md5.ComputeHash(Encoding.UTF8.GetBytes(text)));

    public static bool VerifyMd5Hash(MD5 md5, string text, string hash) =>
        string.Equals(GetMd5Hash(md5, text), hash, StringComparison.OrdinalIgnoreCase);
}

/// <summary>A mark of this device that changes every day.</summary>
public static class TokenHelper
{
    public static string Create()
    {
        using MD5 md5 = MD5.Create();
        return MD5Helper.GetMd5Hash(md5, DateTime.Now.ToString("ddMMyy").TrimStart('0') + Machine.Id);
    }
}
