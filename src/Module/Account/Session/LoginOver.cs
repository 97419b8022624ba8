using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A login lies over the page on which it was needed. The page keeps all that was made there: whoever has signed in stands
/// on it again, and what waited for that goes on, but never as somebody else. Only from the home the way leads home.
/// </summary>
internal sealed class LoginOver
{
    private readonly List<Work> waiting = [];
    private BaseKeltoScene? page;
    private bool isIn;

    private sealed record Work(Action GoOn, Action GiveUp);

    private static LoginOver Current => World.Current.Single<LoginOver>();

    private static SceneManagement Stack => SceneManagement.instance;

    /// <summary>The question for the login, or a login page, lies over the page.</summary>
    public static bool IsOpen => Current.page is not null;

    /// <summary>Whoever signs in now goes on there, and not at home.</summary>
    public static bool LeadsBack => Current.page is { } page && !Current.LeadsHome(page);

    private static bool IsMember => !UserSystem.Instance.IsTourists;

    /// <summary>Whether what was made on a page may go in the session of now.</summary>
    public static bool IsOwnerOf(BaseKeltoScene? page) =>
        page is null || EditionHome.IsOn(page) || IsEmptyBase(page) || page.Owner == UserSystem.Instance.Owner;

    /// <summary>What a guest has made belongs to the member that they become.</summary>
    public static void GiveGuestsPages() => ScenePlaced.FindQuietly<SceneManagement>()?.SystemSceneQueue
        .FindAll(static scene => scene.Owner.Length == 0).ForEach(static scene => scene.Owner = UserSystem.Instance.Owner);

    /// <summary>Every page that a login begins or ends with calls this before it opens.</summary>
    /// <param name="then">What the login is for. It is done once a member is back on the page that lies below now.</param>
    public static void Begin(Action? then = null)
    {
        LoginOver over = Current;
        if (then is not null)
        {
            over.waiting.Add(new Work(then, static () => { }));
        }

        if (over.page is null && Stack.getCurrentScene() is { } current)
        {
            (over.page, over.isIn) = (current, false);
            Tick.StartRoutineInvoke(over.AwaitReturn(current));
        }
    }

    /// <summary>Asks the member to log in. Exactly one of the two follows.</summary>
    public static void Ask(Action goOn, Action giveUp)
    {
        Current.waiting.Add(new Work(goOn, giveUp));
        Offer();
    }

    /// <summary>Offers the login, unless it is open already.</summary>
    public static void Offer()
    {
        if (!IsOpen && Stack.CurrentPage is not null)
        {
            Begin();
            AccountDialogs.OfferLogin(SessionEnd.OfPage, EditionHome.OpenLogin);
        }
    }

    /// <summary>Somebody has signed in, or goes on as a guest. False when the home is to open.</summary>
    public static bool GoOn()
    {
        LoginOver over = Current;
        if (over.page is not { } page)
        {
            return false;
        }

        if (page == Stack.getCurrentScene() || !Stack.SystemSceneQueue.Contains(page) || over.LeadsHome(page))
        {
            over.End(isBack: false);
            return false;
        }

        over.isIn = true;
        Stack.ReturnTo(page);
        EditionHome.Refresh();
        return true;
    }

    /// <summary>Another member finds nothing of the one before, unless that one's work would be lost.</summary>
    private bool LeadsHome(BaseKeltoScene page) => Stack.isNullScene(page)
        ? IsEmptyBase(page)
        : EditionHome.IsOn(page) || (IsMember && !IsOwnerOf(page) && waiting.Count == 0 && !HasWorkUpTo(page));

    /// <summary>The base of the stack is somebody's only while an older view shows over it.</summary>
    private static bool IsEmptyBase(BaseKeltoScene page) => Stack.isNullScene(page) && !OlderView.Current.IsOpen;

    private static bool HasWorkUpTo(BaseKeltoScene page) =>
        Stack.SystemSceneQueue.Take(Stack.SystemSceneQueue.IndexOf(page) + 1).Any(static scene => scene.HoldsWork);

    /// <summary>Pages that follow a login, such as the one for a telephone number, come first.</summary>
    private IEnumerator AwaitReturn(BaseKeltoScene from)
    {
        yield return Wait.Until(() => Stack.getCurrentScene() != from);
        yield return Wait.Until(() => page != from || !Stack.SystemSceneQueue.Contains(from) || (Stack.getCurrentScene() == from && from.isRuning()));
        if (page == from)
        {
            End(isIn && IsMember && Stack.getCurrentScene() == from);
        }
    }

    private void End(bool isBack)
    {
        page = null;
        bool isOthers = IsMember && !IsOwnerOf(Stack.CurrentPage);
        if (isBack && isOthers)
        {
            Offer();
            return;
        }

        if (isOthers)
        {
            Stack.RemoveBelowCurrentPage(); // they stay with somebody else's page, but need not find more
        }

        Work[] works = [.. waiting];
        waiting.Clear();
        Guard.Each(works, work => (isBack ? work.GoOn : work.GiveUp)());
    }
}
