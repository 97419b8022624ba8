namespace Kelto.Module;

/// <summary>The home of the running edition, where every login and logout ends.</summary>
internal static class EditionHome
{
    /// <summary>For whoever goes on without an account. Who has signed in before the answer comes stays there.</summary>
    public static void OpenAsGuest() => FormWait.Send(
        "guest",
        (done, failed) => LoginSystem.Instance.LoginByTourist(() => done(""), () => failed("")),
        _ => Open(),
        _ =>
        {
            if (UserSystem.Instance.IsTourists)
            {
                Open();
            }
        });

    /// <summary>The first login page of the running edition.</summary>
    public static void OpenLogin()
    {
        if (NetInterface.business == EditionIds.Hevo)
        {
            Launcher.LoginByWechat();
        }
        else
        {
            CommonWeChatLoginFguiScene.Goto();
        }
    }

    public static void Open()
    {
        if (NetInterface.business == EditionIds.Hevo)
        {
            Launcher.HomePage();
        }
        else
        {
            CommonHomeFguiScene.Goto();
        }
    }
}
