using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The base of the scene stack. It has no page: it restores the session, opens the home and then makes sure that
/// somebody is signed in, at least as a guest.
/// </summary>
public sealed class LaunchScene : BaseKeltoScene
{
    private sealed class Task
    {
        public Routine? Running { get; set; }
    }

    /// <summary>The room that the pages leave at their top where the system has no bar of its own.</summary>
    private const int LeastTop = 30;

    public LaunchScene()
        : base("Launch", "NULL") => UIManager.StatusBarHeight = GetstatusBarHeight();

    public static void Goto() => SceneManagement.instance.AddScene(new LaunchScene(), AddScentType.Overlay, 0);

    /// <summary>A desktop window has no bar of the system over its content.</summary>
    public int GetstatusBarHeight() => GetFallbackHeight();

    public int GetFallbackHeight() => LeastTop;

    public override void Init()
    {
        base.Init();
        UmSdk.Inst.PreInit(LoginKeys.Current.UmAppKey, "default");
        UserSystem.Instance.Init();
        HomePageMgr.HomePage();
        StartSession();
    }

    /// <summary>Checks the session anew; an earlier check that still runs is stopped.</summary>
    internal static void StartSession()
    {
        var task = World.Current.Single<Task>();
        Tick.StopRoutineInvoke(task.Running);
        task.Running = Tick.StartRoutineInvoke(Process());
    }

    /// <summary>Nothing about the device goes out before the user has agreed.</summary>
    private static IEnumerator Process()
    {
        yield return Wait.Until(() => UserSystem.GlobalAgree);
        bool isValid = false;
        IEnumerator check = UserSystem.Instance.CheckToken();
        while (check.MoveNext())
        {
            isValid = (bool)check.Current!;
            yield return null;
        }

        if (!isValid)
        {
            LoginSystem.Instance.LoginByTourist(HomePageMgr.Reload);
            yield break;
        }

        bool? hasMember = null;
        UserSystem.Instance.GetMemberInfo(() => hasMember = true, () => hasMember = false);
        yield return Wait.Until(() => hasMember is not null);
        if (hasMember == true)
        {
            yield return LoginPageMgr.MakesureBindingPhone(false);
        }
    }
}
