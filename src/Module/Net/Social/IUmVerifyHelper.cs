namespace Kelto.Module;

/// <summary>The carrier's login as a device offers it: a page of its own that gives a token for the user's number.</summary>
public interface IUmVerifyHelper
{
    void setAuthSDKInfo(string secret);

    void setAuthListener(UMTokenResultListener? listener);

    void checkEnvAvailable(int type);

    void getVerifyToken(int timeout);

    void accelerateLoginPage(int overdueTime, UMPreLoginResultListener listener);

    void getLoginToken(object? context, int timeout);

    void quitLoginPage();

    void hideLoginLoading();

    void setAuthUIConfig(object? uiConfig);

    bool queryCheckBoxIsChecked();
}

/// <summary>A computer has no telephone card: everything ends in "environment unavailable".</summary>
internal sealed class NoCarrier : IUmVerifyHelper
{
    private const string Unavailable = """{"code":"600007","msg":"environment unavailable"}""";
    private UMTokenResultListener? listener;

    public void setAuthSDKInfo(string secret)
    {
    }

    public void setAuthListener(UMTokenResultListener? listener) => this.listener = listener;

    public void checkEnvAvailable(int type) => listener?.onTokenFailed(Unavailable);

    public void getVerifyToken(int timeout) => listener?.onTokenFailed(Unavailable);

    public void accelerateLoginPage(int overdueTime, UMPreLoginResultListener listener) =>
        listener.onTokenFailed("", "environment unavailable");

    public void getLoginToken(object? context, int timeout) => listener?.onTokenFailed(Unavailable);

    public void quitLoginPage()
    {
    }

    public void hideLoginLoading()
    {
    }

    public void setAuthUIConfig(object? uiConfig)
    {
    }

    public bool queryCheckBoxIsChecked() => false;
}
