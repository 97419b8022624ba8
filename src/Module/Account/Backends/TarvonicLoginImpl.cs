namespace Kelto.Module;

/// <summary>Accounts of the 3D-anatomy edition.</summary>
public sealed class TarvonicLoginImpl() : EditionLogin(Paths(NewNetInterface.Tarvonic))
{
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
            ["device_id"] = DeviceIdentity.Id,
        };

    private protected override void SendCodeLogin(Dictionary<string, string> form, Action<string> done, Action<string> failed) =>
        HttpTool.HttpGetWithoutToken(HttpUtility.AppendParams(Addresses.Code, form), done, failed);

    private protected override void Entered() =>
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.SyncToken, HttpHelper.getToken());

    private static AccountAddresses Paths(TarvonicUrl url) => new()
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
