namespace Kelto.Module;

/// <summary>The member's number and password, and the ways out of the account.</summary>
public sealed class SettingScene() : BaseFguiKeltoScene("SettingScene")
{
    public string mbTell { get; set; } = "";

    protected override BaseSceneFunction MakePage() => new SettingSceneFunction(this) { mbTell = mbTell };
}

public sealed class SettingSceneFunction(BaseKeltoScene scene)
    : PageFunction(scene, "AccountSettings", "SettingView", FunctionID.SettingPage)
{
    public string mbTell { get; init; } = "";

    /// <summary>The member's session ends at once, whatever comes of the guest's.</summary>
    public void LogOut() => PopWindowTest.ShowLoginOutConfirm(() =>
    {
        LoginSystem.Instance.Logout();
        EditionHome.OpenAsGuest();
    });
}
