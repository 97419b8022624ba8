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

        public double Renewed { get; set; } = double.NegativeInfinity;

        /// <summary>The home was refused and asks again afterwards.</summary>
        public bool IsAwaited { get; set; }
    }

    /// <summary>A server that refuses every session isn't asked without end.</summary>
    private const double SecondsBetween = 30;

    /// <summary>The room that the pages leave at their top where the system has no bar of its own.</summary>
    private const int LeastTop = 30;

    public LaunchScene()
        : base("Launch", "NULL") => UIManager.StatusBarHeight = GetstatusBarHeight();

    public static void Goto()
    {
        Splash.Show();
        SceneManagement.instance.AddScene(new LaunchScene(), AddScentType.Overlay, 0);
    }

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

    /// <summary>
    /// The server has refused the session, perhaps after its check had ended well. True when another check is on its way.
    /// </summary>
    internal static bool Renew()
    {
        var task = World.Current.Single<Task>();
        double now = World.Current.Clock.GameTime;
        if (task.Running is { IsDone: true } && now - task.Renewed > SecondsBetween)
        {
            task.Renewed = now;
            StartSession();
        }

        return task.IsAwaited = task.Running is { IsDone: false };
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
            yield return GoOnAsGuest();
            yield break;
        }

        bool? hasMember = null;
        UserSystem.Instance.GetMemberInfo(() => hasMember = true, () => hasMember = false);
        yield return Wait.Until(() => hasMember is not null);
        ReloadIf(false);
        if (hasMember == true)
        {
            yield return LoginPageMgr.MakesureBindingPhone(false);
            ReloadIf(false); // refused since
        }
    }

    private static void ReloadIf(bool isNew)
    {
        var task = World.Current.Single<Task>();
        if (isNew || task.IsAwaited)
        {
            task.IsAwaited = false;
            HomePageMgr.Reload();
        }
    }

    /// <summary>A member whose session has ended is told so.</summary>
    private static IEnumerator GoOnAsGuest()
    {
        bool wasMember = !UserSystem.Instance.IsTourists;
        bool? isGuest = null;
        LoginSystem.Instance.LoginByTourist(() => isGuest = true, () => isGuest = false);
        yield return Wait.Until(() => isGuest is not null);
        ReloadIf(isGuest == true);
        if (wasMember && isGuest == true)
        {
            HttpTool.ToastMsg(SessionEnd.Notice);
        }
    }
}
