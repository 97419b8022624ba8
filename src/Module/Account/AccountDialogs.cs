using Kelto.Module.PopWindow;

namespace Kelto.Module;

/// <summary>Questions of the account pages that carry a text of the server.</summary>
internal static class AccountDialogs
{
    public static void ConfirmDeletion(string msg, Action confirm) =>
        PopWindowScene.Show(true, "温馨提示", Content(msg), "确定", "取消", confirm, static () => { });

    public static void TickFirst(string text) =>
        PopWindowScene.Show(true, "提示", Content(text), "确定", "取消", static () => { }, static () => { });

    /// <summary>The server has ended the member's session; who doesn't log in goes on as a guest.</summary>
    public static void OfferLogin(string reason, Action login) =>
        PopWindowScene.Show(true, "温馨提示", Content(reason), "重新登录", "取消", login, static () => { });

    public static void OfferCardLogin(Action login, Action other) => PopWindowScene.Show(
        true, "一键登录", Content("本机号码 138****1234（示例）\n登录即同意用户服务协议和隐私政策"), "同意并登录", "其他方式", login, other);

    private static Text Content(string text) =>
        new() { text = PopWindowTest.Words(text), Style = PopWindowTest.Question };
}
