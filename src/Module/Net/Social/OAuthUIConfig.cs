using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The look of the carrier's login page, and its button for another way to log in.</summary>
public sealed class OAuthUIConfig
{
    private sealed class Switch
    {
        public UMCustomListener? Listener { get; set; }
    }

    /// <summary>The page belongs to the platform; here it has no settings.</summary>
    public object? AuthPage => null;

    /// <summary>What the page's switch button runs.</summary>
    public static UMCustomListener? SwitchListener => World.Current.Single<Switch>().Listener;

    public void SwitchLogin(IUmVerifyHelper helper, Action onClick) =>
        World.Current.Single<Switch>().Listener = new UMCustomListener(onClick);

    public static void LoginErrorToast() => HttpTool.ToastMsg("请先阅读并同意协议");

    public sealed class UMCustomListener(Action? callback)
    {
        public void onClick(object? view)
        {
            Log.Info("UMCustomListener : onClick");
            callback?.Invoke();
        }
    }
}
