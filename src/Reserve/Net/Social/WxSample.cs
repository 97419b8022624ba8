/*
 * Runs a login through WxSdk: Init hands over the id and secret, then OAuth registers a task,
 * starts the login and waits for that task. Only the arrival of the code is logged, not the code.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Tries the social login step by step.</summary>
public sealed class WxSample : Component
{
    public string AppId { get; set; } = "";

    public string Secret { get; set; } = "";

    public void Init() => WxSdk.Inst.Init(AppId, Secret);

    public async Task OAuth()
    {
        // Keeps the code after the await from running inside the call that completes the task.
        var task = new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously);
        try
        {
            WxSdk.Inst.RegisterOAuthResp(task);
            WxSdk.Inst.OAuth();
            await task.Task;
            Log.Info("code: received");
        }
        catch (Exception failure)
        {
            Log.Error(failure.Message);
        }
        finally
        {
            // Does nothing to a finished task; if OAuth threw first, it ends the one still
            // pending.
            task.TrySetCanceled();
            WxSdk.Inst.UnregisterOAuthResp();
        }
    }
}
