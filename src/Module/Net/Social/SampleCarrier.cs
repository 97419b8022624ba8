namespace Kelto.Module;

/// <summary>
/// Stands in for the carrier where the sample server does for the real one: a dialog offers the login with the number of
/// a card that this computer doesn't have.
/// </summary>
internal sealed class SampleCarrier : IUmVerifyHelper
{
    private const string Available = """{"code":"600024","msg":"success"}""";
    private const string Token = """{"code":"600000","msg":"success","token":"sample-card"}""";
    private const string Declined = """{"code":"700000","msg":"declined"}""";

    /// <summary>The login page stands by then.</summary>
    private const float Delay = 0.6f;

    private UMTokenResultListener? listener;

    public void setAuthSDKInfo(string secret)
    {
    }

    public void setAuthListener(UMTokenResultListener? listener) => this.listener = listener;

    public void checkEnvAvailable(int type) => listener?.onTokenSuccess(Available);

    public void getVerifyToken(int timeout) => listener?.onTokenSuccess(Token);

    public void accelerateLoginPage(int overdueTime, UMPreLoginResultListener listener) => listener.onTokenSuccess(Available);

    public void getLoginToken(object? context, int timeout)
    {
        UMTokenResultListener? asked = listener;
        Tick.AddTimeoutInvoke(
            () =>
            {
                if (asked is not null && asked == listener)
                {
                    AccountDialogs.OfferCardLogin(() => asked.onTokenSuccess(Token), () => asked.onTokenFailed(Declined));
                }
            },
            Delay);
    }

    public void quitLoginPage()
    {
    }

    public void hideLoginLoading()
    {
    }

    public void setAuthUIConfig(object? uiConfig)
    {
    }

    /// <summary>The dialog's button says what it agrees to.</summary>
    public bool queryCheckBoxIsChecked() => true;
}
