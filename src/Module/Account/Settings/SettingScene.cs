namespace Kelto.Module;

/// <summary>The member's number and password, and the ways out of the account.</summary>
public sealed class SettingScene() : BaseFguiKeltoScene("SettingScene")
{
    public string mbTell { get; set; } = "";

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new SettingSceneFunction(this, FunctionID.SettingPage, true) { mbTell = mbTell };
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
    }
}

public sealed class SettingSceneFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    public string mbTell { get; init; } = "";

    public override void UiInstance(bool isHorizontal) => _uiAgent = PortraitPage.Create(this, "AccountSettings", "SettingView");

    /// <summary>The member's session ends at once, whatever comes of the guest's.</summary>
    public void LogOut() => PopWindowTest.ShowLoginOutConfirm(() =>
    {
        LoginSystem.Instance.Logout();
        LoginSystem.Instance.LoginByTourist(EditionHome.Open, EditionHome.Open);
    });
}
