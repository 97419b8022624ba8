using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Asks the social network who the user is. Codes and profiles are never logged.</summary>
internal static class SocialProfile
{
    /// <param name="told">Gets the profile as JSON; it isn't called after a failure, which the user sees.</param>
    public static async void Ask(Action<string> told)
    {
        var answer = new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously);
        try
        {
            WxSdk.Inst.RegisterOAuthResp(answer);
            WxSdk.Inst.OAuth();
            string code = await answer.Task;
            Tick.StartRoutineInvoke(WxUtility.GetUserInfo(WxSdk.AppId, WxSdk.Secret, code, profile =>
            {
                if (profile is null)
                {
                    HttpTool.ToastMsg("微信登录失败，请稍后再试");
                    return;
                }

                told(CompactJson.Write(profile));
            }));
        }
        catch (Exception failure)
        {
            Log.Error("微信登录失败：" + failure.Message);
        }
        finally
        {
            WxSdk.Inst.UnregisterOAuthResp();
        }
    }
}
