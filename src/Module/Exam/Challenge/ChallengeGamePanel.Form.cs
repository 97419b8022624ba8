namespace Kelto.Module;

/// <summary>The window turns during a game: a panel of the other form goes on where this one was.</summary>
public sealed partial class ChallengeGamePanel
{
    /// <summary>What a question looks like in the middle of its time.</summary>
    internal sealed record Standing(int Question, int TotalTime, int SecondsLeft, string Pick);

    /// <summary>None while something runs that would be lost: the count before the start, a hint, a result, a question to the user.</summary>
    internal Standing? Now => ctrl is null || isOver || isHeld || hint is not null || pause is not null || Part("Tip").IsOn || Part("Mask").IsOn
        ? null
        : new Standing(questionIndex, TotalTime, timeNum, initSelectModelName);

    internal void GoOn(ChallengeGameFunction function, Standing before)
    {
        Follow(function);
        (questionIndex, TotalTime, initSelectModelName) = (before.Question, before.TotalTime, before.Pick);
        ShowMode();
        WriteQuestion();
        if (IsTraining)
        {
            ShowTrainingModeUI();
            AllowPrevious(questionIndex > 0);
        }
        else
        {
            ShowTotal();
            ShowSecondsLeft(before.SecondsLeft);
            StartAsking();
        }

        NewSelectMode();
        ShowWhetherLast();
    }
}
