namespace Kelto.Module;

/// <summary>The window turns during a game: a panel of the other form goes on where this one was.</summary>
public sealed partial class ChallengeGamePanel
{
    /// <summary>Nothing runs that would be lost: the count before the start, a hint, a result, a question to the user.</summary>
    internal bool IsAtRest => ctrl is not null && !isOver && !isHeld && hint is null && pause is null && !Part("Tip").IsOn && !Part("Mask").IsOn;

    internal void GoOn(ChallengeGameFunction function, ChallengeGamePanel before)
    {
        Follow(function);
        (questionIndex, TotalTime, initSelectModelName) = (before.questionIndex, before.TotalTime, before.initSelectModelName);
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
            ShowSecondsLeft(before.timeNum);
            StartAsking();
        }

        NewSelectMode();
        ShowWhetherLast();
        if (before.isHeld)
        {
            BackRnBtnClick(); // asked while this panel was loading
        }
    }
}
