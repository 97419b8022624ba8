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
    internal const int LeastTop = 30;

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
        EditionHome.Show();
        StartSession();
    }

    /// <summary>Checks the session anew; an earlier check that still runs is stopped.</summary>
    internal static void StartSession() => Start(Process());

    /// <summary>The server answers again, but had none at the start: nobody is signed in yet.</summary>
    internal static void StartMissingSession()
    {
        if (UserSystem.Instance.Token.Length == 0 && World.Current.Single<Task>().Running is { IsDone: true })
        {
            StartSession();
        }
    }

    /// <summary>True while the session is checked or asked for.</summary>
    internal static bool IsSessionOnItsWay => World.Current.Single<Task>().Running is { IsDone: false };

    /// <summary>The server has refused the session, perhaps after its check had ended well: it is checked once more.</summary>
    internal static void Renew()
    {
        var task = World.Current.Single<Task>();
        double now = World.Current.Clock.GameTime;
        if (task.Running is { IsDone: true } && now - task.Renewed > SecondsBetween)
        {
            task.Renewed = now;
            Start(Recheck());
        }
    }

    /// <summary>True when the home is to wait for a check, after which it asks again.</summary>
    internal static bool AwaitSession() => World.Current.Single<Task>().IsAwaited = IsSessionOnItsWay;

    /// <summary>The check of the session at the start; what the server refuses afterwards has it checked once more.</summary>
    internal static void Start(IEnumerator check)
    {
        var task = World.Current.Single<Task>();
        Tick.StopRoutineInvoke(task.Running);
        task.Running = Tick.StartRoutineInvoke(check);
    }

    /// <summary>Nothing about the device goes out before the user has agreed.</summary>
    private static IEnumerator Process()
    {
        yield return Wait.Until(() => UserSystem.GlobalAgree);
        bool isValid = false;
        yield return Check(found => isValid = found);
        if (!isValid)
        {
            yield return GoOnAsGuest(() => HttpTool.ToastMsg(SessionEnd.Notice));
            yield break;
        }

        bool? hasMember = null;
        UserSystem.Instance.GetMemberInfo(() => hasMember = true, () => hasMember = false);
        yield return Wait.Until(() => hasMember is not null);
        ReloadIf(false);
        if (hasMember == true && EditionHome.MakesureHasIdentity())
        {
            yield return LoginPageMgr.MakesureBindingPhone(false);
            ReloadIf(false); // refused since
        }
    }

    private static IEnumerator Recheck()
    {
        bool isValid = false;
        yield return Check(found => isValid = found);
        if (isValid)
        {
            ReloadIf(false);
        }
        else
        {
            yield return GoOnAsGuest(LoginOver.Offer);
        }
    }

    /// <summary>Whoever signs in meanwhile has a session that needs no check.</summary>
    private static IEnumerator Check(Action<bool> told)
    {
        string session = UserSystem.Instance.Token;
        bool isValid = false;
        IEnumerator check = UserSystem.Instance.CheckToken();
        while (check.MoveNext())
        {
            isValid = (bool)check.Current!;
            yield return null;
        }

        told(isValid || session != UserSystem.Instance.Token);
    }

    private static void ReloadIf(bool isNew)
    {
        var task = World.Current.Single<Task>();
        if (isNew || task.IsAwaited)
        {
            task.IsAwaited = false;
            EditionHome.Refresh();
        }
    }

    private static IEnumerator GoOnAsGuest(Action tellMember)
    {
        bool wasMember = !UserSystem.Instance.IsTourists;
        bool? isGuest = null;
        LoginSystem.Instance.LoginByTourist(() => isGuest = true, () => isGuest = false);
        yield return Wait.Until(() => isGuest is not null);
        ReloadIf(isGuest == true);
        if (wasMember && isGuest == true)
        {
            tellMember();
        }
    }
}
