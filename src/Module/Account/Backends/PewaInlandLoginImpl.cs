namespace Kelto.Module;

/// <summary>Accounts of the meridian and acupoint edition.</summary>
public sealed class PewaInlandLoginImpl() : EditionLogin(Paths(NewNetInterface.PewaInland))
{
    private protected override (string, string?)[] CaptchaExtras =>
        [("business", NetInterface.business), ("isCaptcha", "Y"), ("lang", NewNetInterface.ApiLanguage)];

    private protected override void SendNewPhone(string oldTel, string newTel, string code, Action<string> done, Action<string> failed) =>
        HttpTool.HttpPostWithHeaderToken(
            Addresses.ChangePhone,
            done,
            failed,
            new Dictionary<string, string> { ["oldEmail"] = oldTel, ["newEmail"] = newTel, ["code"] = code });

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
            ["mbRegSource"] = Api.GetPlatform(),
            ["devicePlat"] = "app",
            ["brand"] = DeviceIdentity.Brand,
            ["model"] = DeviceIdentity.Model,
        };

    private protected override void SendCodeLogin(Dictionary<string, string> form, Action<string> done, Action<string> failed) =>
        HttpTool.HttpGetWithoutToken(HttpUtility.AppendParams(Addresses.Code, form), done, failed);

    private static AccountAddresses Paths(PewaInlandUrl url) => new()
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
    };
}
