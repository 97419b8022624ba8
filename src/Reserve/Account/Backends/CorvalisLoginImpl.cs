/*
 * Sets up the shared EditionLogin with NewNetInterface.Corvalis and gives it this edition's form
 * keys; the login steps are inherited.
 */
namespace Kelto.Module;

/// <summary>Accounts of the second anatomy edition.</summary>
public sealed class CorvalisLoginImpl() : EditionLogin(NewNetInterface.Corvalis)
{
    private protected override string[] FormKeys =>
    [
        "tellAndEmail", "password", "passwordConfirm", "deviceId", "device_id", "appVersion", "brand", "model", "business", "code",
        "plat", "devicePlat",
    ];
}
