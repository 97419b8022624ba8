using System.Collections;
using Kelto.Engine;
using Kelto.Ui;

namespace Kelto.Module;

/// <summary>
/// The window's cross asks for the uppermost page that would lose something, and the window closes once nothing is left to
/// lose: whoever leaves the page, or saves there, need not press again. Going on with the page calls it off.
/// </summary>
internal sealed class WindowCross(SceneManagement stack)
{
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
        BaseKeltoScene front = stack.getCurrentScene() ?? page;
        if (page.IsAsking || front.Question.IsOpen)
        {
            return;
        }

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
        bool isStaying = false;
        void Look(Pointer pointer) => isStaying |= IsFree;
        Pointers.Current.Began += Look;
        while (!isStaying && stack.SceneWithWork is { } page)
        {
            if (page != asked)
            {
                Ask(page);
            }

            yield return null;
            isStaying |= World.Current.Input.WasKeyPressed(Key.Escape) && IsFree;
        }

        Pointers.Current.Began -= Look;
        asked = null;
        if (!isStaying)
        {
            World.Current.RequestQuit();
        }
    }

    /// <summary>The user has answered, and nothing is being saved: what comes next is work on the page.</summary>
    private bool IsFree => asked is { IsAsking: false } page && stack.getCurrentScene()?.Question.IsOpen != true && !FormWait.IsSending(page);
}
