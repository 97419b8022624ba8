/*
 * Sets up the shared EditionLogin with NewNetInterface.Tarvonic and its form keys, and in Entered
 * hands the token on as a SyncToken message.
 */
namespace Kelto.Module;

/// <summary>Accounts of the 3D-anatomy edition.</summary>
public sealed class TarvonicLoginImpl() : EditionLogin(NewNetInterface.Tarvonic)
{
    private protected override string[] FormKeys =>
        ["tellAndEmail", "password", "passwordConfirm", "code", "deviceId", "business", "plat", "devicePlat", "brand", "model", "device_id"];

    private protected override void Entered() =>
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.SyncToken, HttpHelper.getToken());
}
