using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The tab "我的" of the editions for students: who the user is, and what every user needs at times.</summary>
public sealed class MineFguiFunction(BaseKeltoScene scene, FunctionID fid, string package) : HomeTabPage(scene, fid, package, "Mine")
{
    private JsonArray? _versionInfo;

    /// <summary>The server has told of newer versions, or that there are none.</summary>
    public Action? OnChangeVersionInfo { get; set; }

    public Action? OnChangedUserInfo { get; set; }

    private static UserSystem User => UserSystem.Instance;

    public override void Init()
    {
        base.Init();
        RequestVersion();
        User.OnUpdateMemberInfoEvent += TellOfUser;
        if (!User.IsTourists)
        {
            User.GetMemberInfo(null); // it may have changed on another device
        }
    }

    public override void UiDispose()
    {
        User.OnUpdateMemberInfoEvent -= TellOfUser;
        base.UiDispose();
    }

    /// <summary>Asks who the user is now, and for newer versions.</summary>
    /// <param name="ended">Gets whether the server has answered.</param>
    public void Refresh(Action<bool> ended)
    {
        RequestVersion();
        User.GetMemberInfo(() => ended(true), () => ended(false));
    }

    /// <summary>Whether there is a newer version; none as long as the server hasn't told.</summary>
    public (bool? HasNewer, string Version) GetVersionInfoForUI() =>
        (_versionInfo is null ? null : _versionInfo.Count > 0, InitConfigHandler._currAppInfo?.AppVersion ?? "");

    public void GotoUserSet() => ForMember("跳转设置界面", () => Open(new SettingScene { mbTell = User.Member("mbTell") }));

    public void GotoUserInfo() => ForMember("跳转用户信息界面", () => Open(new PersonInfoScene
    {
        userInfo = [.. new[] { "mbName", "mbHeadUrl", "mbSex", "identityTitle", "mbId" }.Select(key => (JsonNode?)User.Member(key))],
    }));

    public void GotoSceneSet() => ForMember("跳转场景设置界面", SceneSettingScene.Build);

    /// <summary>The 3D anatomy edition answers members only.</summary>
    public void GotoHelp()
    {
        if (NetInterface.business == EditionIds.Tarv)
        {
            ForMember("跳转帮助web界面", static () => OpenPage("帮助与反馈"));
        }
        else
        {
            OpenPage("帮助与反馈");
        }
    }

    public void GotoCompany() => OpenPage("同柯尔托软件");

    public void GotoCooperation() => OpenPage("商务合作");

    public void GotoAbout()
    {
        kelto_log.kelto_write_log("跳转关于界面");
        Open(new AboutAsScene());
    }

    /// <summary>Offers the newer version, if there is one.</summary>
    public void GotoVersion()
    {
        kelto_log.kelto_write_log("跳转版本信息界面");
        switch (GetVersionInfoForUI().HasNewer)
        {
            case true:
                UpdateWindowScene.Check(_versionInfo);
                break;
            case false:
                HttpTool.ToastMsg("已是最新版本");
                break;
            default:
                RequestVersion();
                break;
        }
    }

    public void GotoBeian()
    {
        kelto_log.kelto_write_log("跳转备案信息界面");
        if (ServerAddresses.Current.FilingRegister is { Length: > 0 } register)
        {
            SystemBrowser.Open(register);
        }
    }

    private static void Open(BaseKeltoScene scene) => SceneManagement.Open(scene, AddScentType.Overlay);

    /// <summary>A guest gets the login page instead.</summary>
    private static void ForMember(string note, Action open)
    {
        if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false))
        {
            kelto_log.kelto_write_log(note);
            open();
        }
    }

    private static void OpenPage(string name) => CommonWebJump.Instance.HandleJumpWebPage(name, false);

    internal void TellOfUser() => OnChangedUserInfo?.Invoke();

    private void RequestVersion() => UpgradeSystem.Instance.RequestVersionInfo(
        newer =>
        {
            _versionInfo = newer ?? [];
            OnChangeVersionInfo?.Invoke();
            UpdateWindowScene.Check(newer);
        },
        null);
}
