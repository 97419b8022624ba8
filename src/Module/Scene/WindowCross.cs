using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The window's cross asks for the uppermost page that would lose something, and the window closes once nothing is left to
/// lose: whoever leaves the page, or saves there, need not press again. Whoever wants to stay stays.
/// </summary>
internal sealed class WindowCross(SceneManagement stack)
{
    /// <summary>An answer takes a moment to take the page away.</summary>
    private const float SecondsToLeave = 0.5f;

    private BaseKeltoScene? asked;

    /// <summary>The usual question, if it was that one.</summary>
    private LeaveQuestion? question;

    /// <summary>Whether the window stays for the answer. A question that stands already is left standing.</summary>
    public bool Asks()
    {
        if (stack.SceneWithWork is not { } page)
        {
            return false;
        }

        if (asked is null && !page.IsAsking)
        {
            Ask(page);
            Tick.StartRoutineInvoke(CloseAfterwards());
        }

        return true;
    }

    private void Ask(BaseKeltoScene page)
    {
        asked = page;
        BaseKeltoScene front = stack.getCurrentScene() ?? page;
        if (front == page && page.AskingWork is { Ask: { } own })
        {
            Guard.Run(page, () => page.AskToLeave(own));
        }
        else
        {
            front.Question.AskForWork(page, World.Current.RequestQuit, isProgram: true);
        }

        question = front.Question.IsOpen ? front.Question : null;
    }

    /// <summary>A question that comes after the answer is another way out, unless the server has refused a form.</summary>
    private IEnumerator CloseAfterwards()
    {
        bool isAnswered = false;
        for (float answered = 0; question is not { IsRefused: true } && answered <= SecondsToLeave; answered += World.Current.Clock.FrameTime)
        {
            if (stack.SceneWithWork is not { } page)
            {
                World.Current.RequestQuit();
                yield break;
            }

            if (page != asked)
            {
                Ask(page);
                isAnswered = false;
            }

            bool isSending = FormWait.IsSending(page);
            if (page.IsAsking && isAnswered && !isSending)
            {
                break;
            }

            isAnswered = !page.IsAsking && !isSending;
            answered = isAnswered ? answered : 0;
            yield return null;
        }

        asked = null; // the user stays
    }
}
