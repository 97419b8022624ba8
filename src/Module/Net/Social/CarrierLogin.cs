/*
 * Leads the user through the carrier's login in two stages. Offer first asks whether the device
 * supports it; only a success opens the page and requests a token. The page then ends in told, in
 * otherwise or in a plain close. Each stage registers its own listener before its request, since a
 * helper may answer within the call itself.
 */
namespace Kelto.Module;

/// <summary>The login with the number of the device's card. The carrier draws its own page where it exists.</summary>
internal static class CarrierLogin
{
    private const string GotToken = "600000";
    private const int EnvironmentType = 2;
    private const int TokenMilliseconds = 5000;

    /// <param name="told">Gets the carrier's token when the user agrees.</param>
    /// <param name="otherwise">The user prefers the social network.</param>
    public static void Offer(Action<string> told, Action otherwise)
    {
        Engine.Log.Info("【跳转】一键登录");
        UmVerify verify = UmVerify.Inst;
        verify.InitVerify(LoginKeys.Current.UmSecret);
        var environment = new UMTokenResultListener();
        // Only success has a handler: on a device without a carrier nothing opens and neither
        // callback runs.
        environment.OnTokenSuccess += _ => OpenPage(verify, told, otherwise);
        verify.RegisterAuthCallback(environment);
        verify.CheckEnvAvailable(EnvironmentType);
    }

    public static void Close()
    {
        UmVerify verify = UmVerify.Inst;
        verify.QuitLoginPage();
        verify.UnregisterAuthCallback();
    }

    private static void OpenPage(UmVerify verify, Action<string> told, Action otherwise)
    {
        var page = new OAuthUIConfig();
        verify.SetAuthUIConfig(page.AuthPage);
        page.SwitchLogin(verify.Helper, () =>
        {
            // Without the ticked box the page stays open, so the user can tick it and try again.
            if (!verify.QueryCheckBoxIsChecked())
            {
                OAuthUIConfig.LoginErrorToast();
                return;
            }

            otherwise();
            Close();
        });
        // Taken now, so that the later callback doesn't depend on what is current then.
        Engine.World world = Engine.World.Current;
        var login = new UMTokenResultListener();
        login.OnTokenFailed += _ => Close();
        login.OnTokenSuccess += result =>
        {
            // A success with another code is no token yet, and the page stays open.
            if (UMTokenResultListener.CodeOf(result) == GotToken)
            {
                // Posted to the world rather than called here, so told doesn't run inside the
                // carrier's callback.
                world.Posts.Add(() => told(UMTokenResultListener.TokenOf(result)));
                Close();
            }
        };
        verify.RegisterAuthCallback(login);
        verify.GetLoginToken(TokenMilliseconds);
    }
}
