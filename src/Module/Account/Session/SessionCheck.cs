using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Whether the server still knows who uses the program: asked at the start, and again when it has refused a session. Where
/// one has ended, the user goes on as a guest and is offered the login, in every edition.
/// </summary>
internal sealed class SessionCheck
{
    /// <summary>A server that refuses every session isn't asked without end.</summary>
    private const double SecondsBetween = 30;

    private Routine? running;
    private double renewed = double.NegativeInfinity;

    /// <summary>The home was refused and asks again afterwards.</summary>
    private bool isAwaited;

    /// <summary>True while the session is checked or asked for.</summary>
    public static bool IsRunning => Current.running is { IsDone: false };

    private static SessionCheck Current => World.Current.Single<SessionCheck>();

    /// <summary>Checks the session anew; an earlier check that still runs is stopped.</summary>
    public static void Start() => Start(Process());

    /// <summary>The same for an edition that begins in its own way.</summary>
    public static void Start(IEnumerator check)
    {
        Tick.StopRoutineInvoke(Current.running);
        Current.running = Tick.StartRoutineInvoke(check);
    }

    /// <summary>The server answers again, but had none at the start: nobody is signed in yet.</summary>
    public static void StartMissing()
    {
        if (UserSystem.Instance.Token.Length == 0 && Current.running is { IsDone: true })
        {
            Start();
        }
    }

    /// <summary>The server has refused the session, perhaps after its check had ended well: it is checked once more.</summary>
    public static void Renew()
    {
        double now = World.Current.Clock.GameTime;
        if (Current.running is { IsDone: true } && now - Current.renewed > SecondsBetween)
        {
            Current.renewed = now;
            Start(Recheck());
        }
    }

    /// <summary>True when the home is to wait for a check, after which it asks again.</summary>
    public static bool Await() => Current.isAwaited = IsRunning;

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
        if (isNew || Current.isAwaited)
        {
            Current.isAwaited = false;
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
