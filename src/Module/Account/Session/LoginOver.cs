using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The session of a member has ended while they were at work. The login comes over their page, which keeps all that was
/// made there; what couldn't be sent goes as soon as the same member is back, and never as somebody else's.
/// </summary>
internal sealed class LoginOver
{
    private readonly List<Work> waiting = [];
    private BaseKeltoScene? page;
    private string owner = "";

    private sealed record Work(Action Send, Action GiveUp);

    private static LoginOver Current => World.Current.Single<LoginOver>();

    private static SceneManagement Stack => SceneManagement.instance;

    /// <summary>The question for the login, or a login page, lies over the page.</summary>
    public static bool IsOpen => Current.page is not null;

    /// <summary>Whether what was made on a page may go in the session of now.</summary>
    public static bool IsOwnerOf(BaseKeltoScene? page) =>
        page is null || EditionHome.IsOn(page) || page.Owner == UserSystem.Instance.Owner;

    /// <summary>Asks the member to log in. Exactly one of the two follows.</summary>
    public static void Ask(Action send, Action giveUp)
    {
        Current.waiting.Add(new Work(send, giveUp));
        Offer();
    }

    /// <summary>Offers the login, unless it is open already.</summary>
    public static void Offer()
    {
        LoginOver over = Current;
        if (over.page is null && Stack.getCurrentScene() is { } current)
        {
            (over.page, over.owner) = (current, Stack.CurrentPage!.Owner);
            AccountDialogs.OfferLogin(
                UserSystem.Instance.IsTourists || IsOwnerOf(Stack.CurrentPage) ? SessionEnd.Notice : SessionEnd.OtherMember, EditionHome.OpenLogin);
            Tick.StartRoutineInvoke(over.EndWithLogin(current));
        }
    }

    /// <summary>Somebody has signed in, or goes on as a guest. False when this wasn't over a page: then the home opens.</summary>
    public static bool GoOn()
    {
        LoginOver over = Current;
        if (over.page is not { } page || page == Stack.getCurrentScene())
        {
            return false;
        }

        bool isBack = over.owner == UserSystem.Instance.Owner;
        bool staysHere = !EditionHome.IsOn(page) && (isBack || over.waiting.Count > 0);
        if (staysHere)
        {
            Stack.ReturnTo(page);
            if (!isBack)
            {
                Stack.RemoveBelowCurrentPage(); // lists of the one who has gone
            }

            EditionHome.Refresh();
        }

        over.End(staysHere && !UserSystem.Instance.IsTourists); // another member is asked once more
        return staysHere;
    }

    /// <summary>Whoever comes back to the page in another way hasn't logged in.</summary>
    private IEnumerator EndWithLogin(BaseKeltoScene from)
    {
        yield return Wait.Until(() => Stack.getCurrentScene() != from);
        yield return Wait.Until(() => page != from || Stack.getCurrentScene() == from || !Stack.SystemSceneQueue.Contains(from));
        if (page == from)
        {
            End(false);
        }
    }

    private void End(bool isBack)
    {
        Work[] works = [.. waiting];
        waiting.Clear();
        page = null;
        Guard.Each(works, work => (isBack ? work.Send : work.GiveUp)());
    }
}
