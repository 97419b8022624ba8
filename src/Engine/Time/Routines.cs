/*
 * Builds iterators that run nothing until a routine steps them, so even the seconds of After count
 * from its first step, not from the call.
 */
using System.Collections;

namespace Kelto.Engine;

/// <summary>Small routines that many callers need.</summary>
public static class Routines
{
    public static IEnumerator After(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    public static IEnumerator Repeat(float seconds, Action action)
    {
        while (true)
        {
            action();
            yield return Wait.Seconds(seconds);
        }
    }

    public static IEnumerator NextFrame(Action action)
    {
        yield return null;
        action();
    }
}
