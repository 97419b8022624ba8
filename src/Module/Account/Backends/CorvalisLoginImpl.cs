/*
 * Adapts the shared EditionLogin to one edition's server: Paths supplies the addresses, getFrom
 * the form fields, and SendCodeLogin the way a code login is sent.
 */
namespace Kelto.Module;

/// <summary>Accounts of the second anatomy edition.</summary>
public sealed class CorvalisLoginImpl() : EditionLogin(Paths(NewNetInterface.Corvalis))
{
    /// <summary>
    /// One form serves several actions, so missing values become empty texts. The password is
    /// repeated as its own confirmation, and the device id goes under both spellings.
    /// </summary>
    private protected override Dictionary<string, string> getFrom(string? UserName, string? UserPassword, string? UserCodePassword) =>
        new()
        {
            ["tellAndEmail"] = UserName ?? "",
            ["password"] = UserPassword ?? "",
            ["passwordConfirm"] = UserPassword ?? "",
            ["deviceId"] = DeviceIdentity.Id,
            ["device_id"] = DeviceIdentity.Id,
            ["appVersion"] = NewNetInterface.DotAppVersion,
            ["brand"] = DeviceIdentity.Brand,
            ["model"] = DeviceIdentity.Model,
            ["business"] = NetInterface.business,
            ["code"] = UserCodePassword ?? "",
            ["plat"] = Api.GetPlatform(),
            ["devicePlat"] = "app",
        };

    /// <summary>
    /// The form travels in the query of a GET request, without a token.
    /// </summary>
    private protected override void SendCodeLogin(Dictionary<string, string> form, Action<string> done, Action<string> failed) =>
        HttpTool.HttpGetWithoutToken(HttpUtility.AppendParams(Addresses.Code, form), done, failed);

    /// <summary>
    /// The optional addresses, such as those for WeChat, stay null.
    /// </summary>
    private static AccountAddresses Paths(CorvalisUrl url) => new()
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
