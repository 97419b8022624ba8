namespace Kelto.Module;

/// <summary>Accounts of the rehabilitation training edition.</summary>
public sealed class HevolanLoginImpl() : EditionLogin(NewNetInterface.HEVO)
{
    private protected override string[] FormKeys =>
        ["tellAndEmail", "password", "passwordConfirm", "code", "deviceId", "business", "plat", "devicePlat", "brand", "model"];

    private protected override Dictionary<string, string> YijianHeaders =>
        new() { ["business"] = NetInterface.business, ["platform"] = Api.GetPlatform() };

    private protected override void SendCodeLogin(Dictionary<string, string> form, Action<string> done, Action<string> failed) =>
        HttpTool.HttpPostWithoutToken(Addresses.CodeLoginUrl, done, failed, form);

    /// <summary>The changed password ends the session; the user goes on as a guest.</summary>
    private protected override void PasswordChanged()
    {
        GetCodeButton.Reset(); // the next login needs a code of its own
        Launcher.LoginExit();
    }
}
