/*
 * Sets up the shared EditionLogin with NewNetInterface.PewaInland and replaces its form keys,
 * captcha fields and the request that changes a phone number.
 */
namespace Kelto.Module;

/// <summary>Accounts of the meridian and acupoint edition.</summary>
public sealed class PewaInlandLoginImpl() : EditionLogin(NewNetInterface.PewaInland)
{
    private protected override string[] FormKeys =>
    [
        "tellAndEmail", "password", "passwordConfirm", "code", "deviceId", "business", "plat", "mbRegSource", "devicePlat", "brand",
        "model",
    ];

    private protected override (string, string?)[] CaptchaExtras =>
        [("business", NetInterface.business), ("isCaptcha", "Y"), ("lang", NewNetInterface.ApiLanguage)];

    /// <summary>
    /// The numbers travel under the keys oldEmail and newEmail, although they are phone numbers;
    /// the answer goes to done or failed.
    /// </summary>
    private protected override void SendNewPhone(string oldTel, string newTel, string code, Action<string> done, Action<string> failed) =>
        HttpTool.HttpPostWithHeaderToken(
            Addresses.ChangePhoneUrl,
            done,
            failed,
            new Dictionary<string, string> { ["oldEmail"] = oldTel, ["newEmail"] = newTel, ["code"] = code });
}
