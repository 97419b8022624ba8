using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Hands one answer of the social network to the login that waits for it.</summary>
public sealed class OnOAuthListener(TaskCompletionSource<string> taskCompletionSource)
{
    private TaskCompletionSource<string>? _oAuthTask = taskCompletionSource;

    public void onResp(WxAuthAnswer resp)
    {
        Log.Info("WxApi OnOAuthListener onResp");
        Interlocked.Exchange(ref _oAuthTask, null)?.TrySetResult(resp.code);
    }

    /// <summary>No answer will come.</summary>
    public void onDispose() => Interlocked.Exchange(ref _oAuthTask, null)?.TrySetCanceled();
}
