using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Gets what the carrier's login reports, on any thread: a JSON text with "code", "msg" and "token". Only the
/// code is logged.
/// </summary>
public sealed class UMTokenResultListener
{
    public event Action<string>? OnTokenSuccess;

    public event Action<string>? OnTokenFailed;

    public void onTokenSuccess(string result)
    {
        Log.Info("【智能认证】UMTokenResultListener.onTokenSuccess: " + CodeOf(result));
        OnTokenSuccess?.Invoke(result);
    }

    public void onTokenFailed(string result)
    {
        Log.Info("【智能认证】UMTokenResultListener.onTokenFailed: " + CodeOf(result));
        OnTokenFailed?.Invoke(result);
    }

    /// <summary>The report's code; empty when it can't be read.</summary>
    public static string CodeOf(string result) => Json.Read(result).TextOf("code");

    public static string TokenOf(string result) => Json.Read(result).TextOf("token");
}

/// <summary>Gets what the carrier reports while its page is made ready; nothing depends on it.</summary>
public sealed class UMPreLoginResultListener
{
    public void onTokenSuccess(string result) => Log.Info("UMPreLoginResultListener.onTokenSuccess: " + result);

    public void onTokenFailed(string result, string error) =>
        Log.Info($"UMPreLoginResultListener.onTokenFailed: {result}\n error:{error}");
}
