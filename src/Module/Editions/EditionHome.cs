using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The one door to the home of whatever runs: the care mode, the rehabilitation edition, or one of the other three.
/// The start, every login and logout, the care mode's ends and the host come through here.
/// </summary>
internal static class EditionHome
{
    private static readonly Pages rehab = new(
        HomePageMgr.HomePage, Launcher.LoginByWechat, Launcher.FirstIdentity, LoginPageMgr.BindPhone);

    private static readonly Pages care = rehab with { Home = GuanHuai.Launcher.ShowHome };

    private static readonly Pages others = new(
        CommonHomeFguiScene.Goto, () => CommonWeChatLoginFguiScene.Goto(), IdentityFguiScene.Goto, BindingPhoneFguiScene.Goto);

    /// <summary>What leads into each home.</summary>
    private sealed record Pages(Action Home, Action Login, Action Identity, Action Binding);

    private sealed class Front
    {
        public CustomGComponent? Home { get; set; }
    }

    /// <summary>The page of the home that was built last, while it lives.</summary>
    public static CustomGComponent? Shown
    {
        get => World.Current.Single<Front>().Home is { IsDisposed: false } home ? home : null;
        set => World.Current.Single<Front>().Home = value;
    }

    /// <summary>Whether a scene is that home. It serves whoever is signed in.</summary>
    public static bool IsOn(BaseKeltoScene scene) => Shown is { } home && scene.UiManager.UIPageRoot?.Children.Contains(home) == true;

    private static Pages Current => CareMode.IsOn ? care : IsRehab ? rehab : others;

    private static bool IsRehab => NetInterface.business == EditionIds.Hevo;

    /// <summary>Opens the base of all scenes, which restores the session and shows the home.</summary>
    public static void Launch()
    {
        if (IsRehab)
        {
            LaunchScene.Goto();
        }
        else
        {
            CommonUI.LaunchScene.Goto();
        }
    }

    /// <summary>The home takes the place of all pages; a new member first says who he is.</summary>
    public static void Open()
    {
        if (MakesureHasIdentity())
        {
            Show();
        }
    }

    /// <summary>After a login: whoever has left its page meanwhile stays where he is.</summary>
    public static void OpenFrom(CustomGComponent? login)
    {
        if (login is { IsDisposed: false })
        {
            Open();
        }
        else
        {
            Refresh();
        }
    }

    /// <summary>
    /// The home takes the place of all pages, whoever is signed in. After a login over a page the user goes on there.
    /// </summary>
    public static void Show()
    {
        if (!LoginOver.GoOn())
        {
            SceneManagement.instance.LeaveAllBy(static () => Current.Home());
        }
    }

    /// <summary>Has the home ask again where it stands, as somebody else may be signed in now.</summary>
    public static void Refresh() => Shown?.RestoreToFront();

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
        },
        isAnybodys: true);

    /// <summary>The first login page.</summary>
    public static void OpenLogin() => Current.Login();

    /// <summary>Where a member without a telephone number gives one.</summary>
    public static void OpenBinding()
    {
        LoginOver.Begin();
        Current.Binding();
    }

    /// <summary>False for a new account, which has to choose an identity first.</summary>
    public static bool MakesureHasIdentity()
    {
        if (UserSystem.Instance.IsNewAccount)
        {
            LoginOver.Begin();
            Current.Identity();
            return false;
        }

        return true;
    }
}
