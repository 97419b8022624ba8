using Kelto.Engine;

namespace Kelto.Module;

public static partial class Launcher
{
    /// <summary>Asks the social network who the user is, then signs in.</summary>
    public static void WechatLoginByRn()
    {
        Log.Info("【跳转】微信登录");
        SocialProfile.Ask(LoginPageMgr.WechatLoginProcess);
    }

    public static void WechatLoginProcess(string wechatCode) => LoginPageMgr.WechatLoginProcess(wechatCode);
}
