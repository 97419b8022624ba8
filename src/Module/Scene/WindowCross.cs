using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The window's cross asks for the uppermost page that would lose something, and the window closes once nothing is left to
/// lose: whoever leaves the page, or saves there, need not press again.
/// </summary>
internal sealed class WindowCross(SceneManagement stack)
{
    /// <summary>An answer takes a moment to take the page away.</summary>
    private const float SecondsToLeave = 0.5f;

    private BaseKeltoScene? asked;

    /// <summary>Whether the window stays for the answer.</summary>
    public bool Asks()
    {
        if (stack.SceneWithWork is not { } page)
        {
            return false;
        }

        if (asked is null)
        {
            Tick.StartRoutineInvoke(CloseAfterwards());
        }

        Ask(page);
        return true;
    }

    /// <summary>A question that stands already is left standing.</summary>
    private void Ask(BaseKeltoScene page)
    {
        asked = page;
        if (page.IsAsking)
        {
            return;
        }

        BaseKeltoScene front = stack.getCurrentScene() ?? page;
        if (front == page && page.AskingWork is { Ask: { } own })
        {
            Guard.Run(page, () => page.AskToLeave(own));
        }
        else
        {
            front.Question.AskForWork(page, World.Current.RequestQuit, isProgram: true);
        }
    }

    private IEnumerator CloseAfterwards()
    {
        for (float answered = 0; stack.SceneWithWork is { } page; answered += World.Current.Clock.FrameTime)
        {
            if (page != asked)
            {
                Ask(page);
            }

            if (page.IsAsking || FormWait.IsSending(page))
            {
                answered = 0;
            }
            else if (answered > SecondsToLeave)
            {
                asked = null; // the user stays
                yield break;
            }

            yield return null;
        }

        World.Current.RequestQuit();
    }
}
