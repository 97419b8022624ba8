using Kelto.Engine;

namespace Kelto.Module;

public static partial class Launcher
{
    /// <summary>Asks the social network who the user is, then signs in. Codes and profiles are never logged.</summary>
    public static async void WechatLoginByRn()
    {
        Log.Info("【跳转】微信登录");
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

                LoginPageMgr.WechatLoginProcess(CompactJson.Write(profile));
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

    public static void WechatLoginProcess(string wechatCode) => LoginPageMgr.WechatLoginProcess(wechatCode);
}
