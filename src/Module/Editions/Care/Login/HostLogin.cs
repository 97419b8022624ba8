using Kelto.Engine;

namespace Kelto.Module.GuanHuai;

/// <summary>
/// Logins that the host does for the mode. Its answers count only while a login that was begun here waits for them: a
/// message alone must not sign anybody in.
/// </summary>
internal static class HostLogin
{
    private sealed class Waiting
    {
        public HashSet<SceneReactMessage> Answers { get; } = [];
    }

    private static HashSet<SceneReactMessage> Awaited => World.Current.Single<Waiting>().Answers;

    public static void AskWechat() => Ask(FrameWorkMessage.WeChatLogin, SceneReactMessage.WxLoginUserInfo);

    /// <summary>The card's number, which the user has to agree to.</summary>
    public static void AskCarrier() => Ask(FrameWorkMessage.YiJianLogin, SceneReactMessage.VerifyLoginRes);

    /// <summary>The login page has closed.</summary>
    public static void Forget() => Awaited.Clear();

    [HostCommand(SceneReactMessage.WxLoginUserInfo)]
    private static void TakeProfile(string data)
    {
        if (IsAwaited(SceneReactMessage.WxLoginUserInfo))
        {
            LoginPageMgr.WechatLoginProcess(data);
        }
    }

    [HostCommand(SceneReactMessage.VerifyLoginRes)]
    private static void TakeToken(string data)
    {
        if (IsAwaited(SceneReactMessage.VerifyLoginRes))
        {
            LoginSystem.Instance.YijianLogin(data, EditionHome.Open);
        }
    }

    private static void Ask(FrameWorkMessage question, SceneReactMessage answer)
    {
        Awaited.Add(answer);
        EngineMessageManager.SendMessageToRn(question, "");
    }

    private static bool IsAwaited(SceneReactMessage answer)
    {
        bool isAwaited = Awaited.Remove(answer);
        if (!isAwaited)
        {
            kelto_log.error_log($"{answer}: no login waits for it.");
        }

        return isAwaited;
    }
}
