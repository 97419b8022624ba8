/*
 * Runs the timed mode on one ticking action at a time, kept in clock and registered with Tick.
 * ShowStageModeUI starts the 3-2-1, CountDownShow hands over to StartAsking, and CountCircleShow
 * then takes a second off at each tick. A right answer comes in through GoOnInStage, which moves
 * on and gives the next question its full time after a pause; a wrong one or a time-out goes to
 * Lose. Winning and losing meet in EndStage, which sets isOver before the delayed ExitGame.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A stage: 3-2-1, then a minute for each question. The first mistake ends it.</summary>
public sealed partial class ChallengeGamePanel
{
    private const int AnswerCountTotalTime = 60;
    private static readonly string[] digits = ["NumThree", "NumTwo", "NumOne"];

    private int timeNum = AnswerCountTotalTime;
    private int numObjectIndex;

    /// <summary>What runs each second: the count before the start, or a question's time.</summary>
    private Action? clock;

    /// <summary>
    /// Set between a right answer and the next question's clock. StopClock clears it, also when
    /// StartClock calls it, and IsAtRest counts on that.
    /// </summary>
    private Routine? pause;
    private bool isHeld;

    /// <summary>Seconds of answering, over all questions.</summary>
    public int TotalTime { get; private set; }

    private void ShowStageModeUI()
    {
        ShowTotal();
        ShowSecondsLeft(AnswerCountTotalTime);
        Part("Answer").IsOn = false;
        Part("Mask").IsOn = true;
        Part("CountDownStart").IsOn = true;
        ShowDigit(0);
        StartClock(CountDownShow);
    }

    private void CountDownShow()
    {
        // Index 0 shows three; the first tick shows two, the second one, and the third starts the
        // asking.
        if (numObjectIndex + 1 < digits.Length)
        {
            ShowDigit(numObjectIndex + 1);
            return;
        }

        StartAsking();
    }

    /// <summary>
    /// Leaves timeNum alone, so a panel that takes over in GoOn continues with the seconds that
    /// were left.
    /// </summary>
    private void StartAsking()
    {
        Part("Mask").IsOn = false;
        Part("CountDownStart").IsOn = false;
        Part("CountCircle").IsOn = true;
        Part("Answer").IsOn = true;
        StartClock(CountCircleShow);
    }

    private void CountCircleShow()
    {
        // From 60, sixty ticks bring the display to 0 and TotalTime up by 60; the tick after that
        // is the time-out and adds nothing.
        if (timeNum < 1)
        {
            Question.questionState = Open;
            AnswerResult(Open);
            Lose();
            return;
        }

        ShowSecondsLeft(timeNum - 1);
        TotalTime++;
        ShowTotal();
    }

    private void GoOnInStage(bool isRight)
    {
        if (!isRight)
        {
            Lose();
            return;
        }

        // Must come before the new pause is set, since it also cancels and clears pause.
        StopClock();
        TrainNextBtnClick();
        if (!isOver)
        {
            pause = After(PauseSeconds, StageModeRightAnswers);
        }
    }

    private void StageModeRightAnswers()
    {
        ShowSecondsLeft(AnswerCountTotalTime);
        StartClock(CountCircleShow);
    }

    /// <summary>The last question has been answered.</summary>
    private void Finish()
    {
        if (IsTraining)
        {
            FinishTraining();
        }
        else
        {
            EndStage("StageModeSussess", () => new JsonObject { ["TotalTime"] = $"{TotalTime}" });
        }
    }

    /// <summary>
    /// The result is a function, so the questions are written only when ExitGame runs it, after the
    /// pause. TakeEnd turns the hex text back into JSON.
    /// </summary>
    private void Lose() => EndStage(
        "StageModeLose", () => new JsonObject { ["questions"] = Kelto_DirFiles.ToSixteen(ExamJson.Write(Questions)) });

    private void EndStage(string notice, Func<JsonObject> result)
    {
        isOver = true;
        StopClock();
        EnableCommit(false);
        After(PauseSeconds, () => ExitGame(() => Tell(notice, result()), true));
    }

    private void StartClock(Action everySecond)
    {
        StopClock();
        clock = everySecond;
        // While held, the action is only remembered; GoOnWithClock registers it. A pause that ends
        // behind the exit dialog therefore starts no countdown.
        if (!isHeld)
        {
            Tick.AddSecondsInvoke(everySecond);
        }
    }

    private void StopClock()
    {
        if (clock is not null)
        {
            Tick.RemoveSecondsInvoke(clock);
        }

        Stop(pause);
        (clock, pause) = (null, null);
    }

    /// <summary>While the exit dialog asks, no time passes.</summary>
    private void HoldClock()
    {
        // Keeps clock, unlike StopClock, so that GoOnWithClock knows what to register again.
        isHeld = true;
        if (clock is not null)
        {
            Tick.RemoveSecondsInvoke(clock);
        }
    }

    private void GoOnWithClock()
    {
        isHeld = false;
        if (clock is not null)
        {
            Tick.AddSecondsInvoke(clock);
        }
    }

    private void ShowDigit(int index)
    {
        numObjectIndex = index;
        for (int at = 0; at < digits.Length; at++)
        {
            Part("CountDownStart/" + digits[at]).IsOn = at == index;
        }
    }

    private void ShowSecondsLeft(int seconds)
    {
        timeNum = seconds;
        // The cast keeps the division from being a whole-number one: 30 of 60 seconds gives 0.5,
        // not 0.
        Part("CountCircle/FillCircle").GetOrAdd<CountRing>().FillAmount = (float)seconds / AnswerCountTotalTime;
        Write("CountCircle/FillCircle/bg/CountTxt", $"{seconds}");
    }

    /// <summary>
    /// Seconds aren't padded: 125 is shown as 2′5″.
    /// </summary>
    private void ShowTotal() => Write("Answer/FormatMgr/CountDownTxt", $"总时间：{TotalTime / 60}′{TotalTime % 60}″");
}
