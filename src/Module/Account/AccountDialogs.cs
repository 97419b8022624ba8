using Kelto.Module.PopWindow;

namespace Kelto.Module;

/// <summary>Questions of the account pages that carry a text of the server.</summary>
internal static class AccountDialogs
{
    public static void ConfirmDeletion(string msg, Action confirm) =>
        PopWindowScene.Show(true, "温馨提示", Content(msg), "确定", "取消", confirm, static () => { });

    public static void TickFirst(string text) =>
        PopWindowScene.Show(true, "提示", Content(text), "确定", "取消", static () => { }, static () => { });

    private static Text Content(string text) =>
        new() { text = PopWindowTest.Words(text), Style = PopWindowTest.Question };
}
