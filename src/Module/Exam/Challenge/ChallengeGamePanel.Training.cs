/*
 * Lets the user ask for a hint, go back a question and see an earlier pick again, and sums up the
 * answers at the end. While hint is set, NewSelectMode and RemindBtnClick do nothing; EndHint,
 * reached by its timer, by going back or by a reset, restores the buttons. Answers live in the
 * questions themselves, from which OperatingRecord restores a pick and FinishTraining counts.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Training: no clock, hints, and questions back and forth.</summary>
public sealed partial class ChallengeGamePanel
{
    private Routine? hint;

    private string LastQus => Object.IsWide() ? "Answer/TrainMgr/LastQus" : "Answer/TopicTxt";

    public void RemindBtnClick()
    {
        if (ctrl is null || isOver || hint is not null)
        {
            return;
        }

        Tell("ChallengeRemind");
        ShowHint(true);
        hint = After(PauseSeconds, EndHint); // before the mark, which isn't a pick
        ctrl.SelectHighModel(Question.modelNo ?? "");
    }

    /// <summary>The question before.</summary>
    public void TopicBtnClick()
    {
        Tell("ChallengeTopic");
        EndHint();
        if (questionIndex > 0)
        {
            questionIndex--;
            AllowPrevious(questionIndex > 0);
            SetQuestion();
            // ShowWhetherLast may have turned this label into the one that ends the training.
            Write("Answer/TrainMgr/TrainNext", "下一题");
        }
    }

    private void ShowTrainingModeUI()
    {
        Write("Answer/TrainMgr/TrainNext", "下一题");
        AllowPrevious(false);
    }

    private void AllowPrevious(bool isAllowed)
    {
        // The wide layout greys its button out, the other one hides the part; Bind puts the click
        // on the same LastQus.
        if (Object.IsWide())
        {
            Button(LastQus).IsInteractive = isAllowed;
        }
        else
        {
            Part(LastQus).IsOn = isAllowed;
        }
    }

    /// <summary>Shows again what was answered before.</summary>
    private void OperatingRecord()
    {
        string answer = Question.clickModeName ?? "";
        ctrl!.CancelModelSelect();
        if (answer.Length > 0)
        {
            ctrl.SelectHighModel(answer);
            initSelectModelName = answer;
        }

        EnableCommit(answer.Length > 0);
    }

    private void EndHint()
    {
        if (hint is not null)
        {
            // The hint is still set here, so a NewSelectMode call during the clearing would be
            // ignored.
            ctrl?.CancelModelSelect();
            Stop(hint);
            hint = null;
            ShowHint(false);
        }
    }

    private void ShowHint(bool isShown)
    {
        Part("Answer/TrainMgr/RemindSelectBtn").IsOn = isShown;
        Part("Answer/TrainMgr/RemindBtn").IsOn = !isShown;
        Button("Answer/TrainMgr/TrainNext").IsInteractive = !isShown;
        // Off at both ends of a hint: the marked answer can't be handed in, and afterwards a new
        // pick is needed.
        EnableCommit(false);
    }

    private void FinishTraining()
    {
        // States 1, 1, 2, 0, 0 give trueNum 2, falseNum 1 and nullNum 2.
        int Count(int state) => Questions.Count(question => question.questionState == state);
        var counts = new JsonObject { ["nullNum"] = Count(Open), ["trueNum"] = Count(Right), ["falseNum"] = Count(Wrong) };
        ExitGame(() => Tell("TrainingModeSussess", counts), true);
    }
}
