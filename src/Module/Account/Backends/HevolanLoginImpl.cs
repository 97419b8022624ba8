namespace Kelto.Module;

/// <summary>Accounts of the rehabilitation training edition, which this build starts in.</summary>
public sealed class HevolanLoginImpl() : EditionLogin(Paths(NewNetInterface.HEVO))
{
    private protected override Dictionary<string, string> YijianHeaders =>
        new() { ["business"] = NetInterface.business, ["platform"] = Api.GetPlatform() };

    private protected override Dictionary<string, string> getFrom(string? UserName, string? UserPassword, string? UserCodePassword) =>
        new()
        {
            ["tellAndEmail"] = UserName ?? "",
            ["password"] = UserPassword ?? "",
            ["passwordConfirm"] = UserPassword ?? "",
            ["code"] = UserCodePassword ?? "",
            ["deviceId"] = DeviceIdentity.Id,
            ["business"] = NetInterface.business,
            ["plat"] = Api.GetPlatform(),
            ["devicePlat"] = "app",
            ["brand"] = DeviceIdentity.Brand,
            ["model"] = DeviceIdentity.Model,
        };

    /// <summary>The changed password ends the session; the user goes on as a guest.</summary>
    private protected override void PasswordChanged() => Launcher.LoginExit();

    private static AccountAddresses Paths(HevolanUrl url) => new()
    {
        Register = url.RegisterUrl,
        Tourist = url.TouristLoginUrl,
        Password = url.PasswordLoginUrl,
        Code = url.CodeLoginUrl,
        PhoneCode = url.GetPhoneCodeUrl,
        Captcha = url.GetGarphCodeUrl,
        PhoneCodeWithCaptcha = url.GetPhoneCodeWithGarphUrl,
        ForgetPassword = url.ForgetPasswordUrl,
        ChangePhone = url.ChangePhoneUrl,
        Revoke = url.RevokeMember,
        CheckBinding = url.CheckBindingPhone,
        Binding = url.BindingPhone,
        IsFirstWechat = url.IsFristWechatLogin,
        WechatLogin = url.WechatLogin,
        Yijian = url.YijianLogin,
    };
}
