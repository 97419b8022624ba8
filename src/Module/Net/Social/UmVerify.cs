/*
 * Passes the steps of the carrier's login on to one helper and logs each step's name. InitVerify
 * gets the helper from Platform and keeps it; the other steps reach it through Helper, which
 * throws until that has happened. Tokens come back through the listener given to
 * RegisterAuthCallback, not as return values, so register it before asking for one.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The login by the number of the telephone card. <see cref="InitVerify"/> comes first. Times are milliseconds.</summary>
public sealed class UmVerify
{
    private IUmVerifyHelper? _helper;

    public static UmVerify Inst => World.Current.Single<UmVerify>();

    /// <summary>Makes the platform's side; tests put their own in its place.</summary>
    public Func<IUmVerifyHelper> Platform { get; set; } =
        static () => ServerAddresses.Current.NeedsLocalServer ? new SampleCarrier() : new NoCarrier();

    public IUmVerifyHelper Helper =>
        _helper ?? throw new InvalidOperationException("InitVerify must come before the carrier's login is used.");

    public void InitVerify(string secret)
    {
        Log.Info("InitVerify");
        // A repeated call asks Platform again, and a listener set on the earlier helper isn't
        // handed to the new one.
        _helper = Platform();
        _helper.setAuthSDKInfo(secret);
    }

    public void CheckEnvAvailable(int type) => Call("CheckEnvAvailable", helper => helper.checkEnvAvailable(type));

    public void getVerifyToken(int timeout) => Call("getVerifyToken", helper => helper.getVerifyToken(timeout));

    public void accelerateLoginPage(int overdueTime) =>
        Call("accelerateLoginPage", helper => helper.accelerateLoginPage(overdueTime, new UMPreLoginResultListener()));

    /// <summary>
    /// The sample carrier notes the listener now and shows its dialog 0.6 seconds later only if the
    /// same one is still registered.
    /// </summary>
    public void GetLoginToken(int timeout) =>
        Call("GetLoginToken", helper => helper.getLoginToken(UmSdk.Inst.Context, timeout));

    public void QuitLoginPage() => Call("QuitLoginPage", helper =>
    {
        helper.quitLoginPage();
        helper.hideLoginLoading();
    });

    public void RegisterAuthCallback(UMTokenResultListener listener) =>
        Call("RegisterAuthCallback", helper => helper.setAuthListener(listener));

    public void UnregisterAuthCallback() => Call("UnregisterAuthCallback", helper => helper.setAuthListener(null));

    public void SetAuthUIConfig(object? uiConfig) => Call("SetAuthUIConfig", helper => helper.setAuthUIConfig(uiConfig));

    public bool QueryCheckBoxIsChecked()
    {
        Log.Info("queryCheckBoxIsChecked");
        return Helper.queryCheckBoxIsChecked();
    }

    /// <summary>
    /// Logs before it reads Helper, so the step is in the log even when a missing InitVerify makes
    /// it throw.
    /// </summary>
    private void Call(string line, Action<IUmVerifyHelper> call)
    {
        Log.Info(line);
        call(Helper);
    }
}
