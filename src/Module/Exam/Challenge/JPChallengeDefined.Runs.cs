using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A run that a page starts: the game's last notice becomes a submission and its result page.</summary>
public sealed partial class JPChallengeDefined
{
    /// <summary>A run is asked for or handed in: the next one waits, as it would take the place of what is still to be sent.</summary>
    private const string Form = "challenge run";

    /// <summary>The level of the run that a page has started; none when no run of ours is under way.</summary>
    private string? run;

    public JsonNode? _sucessdata { get; private set; }

    public JsonNode? _losedata { get; private set; }

    /// <summary>Asks for a stage and opens the game over the page; nothing opens when the page has gone meanwhile.</summary>
    public void Play(int tollgateId, string mode, BaseKeltoScene page) => AskOnce(tollgateId, page, text => StartRun(text, mode));

    /// <summary>The same for a point of stamina.</summary>
    /// <param name="isDone">The page has done its work and makes way for the game.</param>
    public void PlayAgain(int tollgateId, BaseKeltoScene page, bool isDone) => AskOnce(tollgateId, page, text =>
    {
        if (CurrentHp < 1)
        {
            HttpTool.ToastMsg("剩余体力不足1点", 1.5f);
            return;
        }

        if (GameDataJson.Read(text) is null)
        {
            ChallengeGameControler.TellNothing(); // before it costs a point
            return;
        }

        AddOrDecreaseRemainTimes(2, _ => TellHp()); // who leaves at once is back before the answer
        if (isDone)
        {
            SceneManagement.instance.RemoveThen(page, () => StartRun(text, GameDataJson.StageMode));
        }
        else
        {
            StartRun(text, GameDataJson.StageMode);
        }
    });

    public void OpenResultScene(object data) => TestResultScene.Build(data, AddScentType.ReplaceCurrent);

    public void SubmitSucessAnswers(Action<string> success, Action<string>? failed = null) => Submit(
        _questions.Select((question, index) => new JsonObject
        {
            ["questionId"] = question?["id"]?.DeepClone(),
            ["tollgateId"] = question?["tollgateId"]?.DeepClone(),
            ["questionType"] = question?["questionType"]?.DeepClone(),
            ["answer"] = question?["correct"]?.DeepClone(),
            ["doRight"] = true,
            ["itemOrder"] = index,
        }),
        ("10", _questions.Count, _sucessdata.TextOf("TotalTime"), "1"), success, failed);

    public void SubmitLoseAnswers(Action<string> success, Action<string>? failed = null)
    {
        JsonObject[] items = [.. _losedata.ListOf("questions").Select(question => new JsonObject
        {
            ["questionId"] = question.TextOf("id"),
            ["tollgateId"] = question.TextOf("tollgateId"),
            ["questionType"] = question.TextOf("questionType"),
            ["answer"] = question.TextOf("clickModeName"),
            ["doRight"] = IsRight(question),
            ["itemOrder"] = question.TextOf("id"),
        })];
        Submit(items, ("0", $"{_losedata.ListOf("questions").Count(IsRight)}", "100", "0"), success, failed);
    }

    /// <summary>A second press while the first one is under way would start two games.</summary>
    private void AskOnce(int tollgateId, BaseKeltoScene page, Action<string> play) => FormWait.Send(
        Form,
        (done, failed) => GetQuestionsList(tollgateId, done, failed),
        text =>
        {
            if (SceneManagement.instance.getCurrentScene() == page)
            {
                play(text);
            }
        },
        static _ => { });

    private void StartRun(string answer, string mode)
    {
        if (!ChallengeGameControler.Instance.Play(answer, mode, AddScentType.Overlay))
        {
            return;
        }

        currentSelectId = _challengeTollgate.NumberOf("id");
        if (run is null)
        {
            EngineMessageManager.Instance.Notified += TakeEnd;
        }

        run = ChallengeGameControler.Instance.CurDataStr;
    }

    private static bool IsRight(JsonNode? question)
    {
        string picked = question.TextOf("clickModeName");
        return !StringUtils.isNull(picked) && picked == question.TextOf("modelNo");
    }

    private void Submit(
        IEnumerable<JsonObject> answers, (string Score, JsonNode Correct, string Seconds, string Status) run,
        Action<string> success, Action<string>? failed)
    {
        var body = new JsonObject
        {
            ["customerAnswer"] = new JsonArray([.. answers]),
            ["tollgateId"] = _challengeTollgate?["id"]?.DeepClone(),
            ["mbScore"] = run.Score,
            ["questionCorrect"] = run.Correct,
            ["questionCount"] = _challengeTollgate?["totalQuestionNums"]?.DeepClone(),
            ["doTime"] = run.Seconds,
            ["status"] = run.Status,
        };
        HttpTool.HttpPostWithHeaderToken(
            Urls.submitAnswers,
            success,
            error =>
            {
                kelto_log.error_log(error);
                failed?.Invoke(error);
            },
            body.ToJsonString());
    }

    private void TakeEnd(EngineMessage notice)
    {
        Action? follow = notice.name switch
        {
            "StageModeSussess" => () =>
            {
                _sucessdata = notice.data?.DeepClone();
                Send(SubmitSucessAnswers, SuccessScene.Build);
            },
            "StageModeLose" => () =>
            {
                _losedata = new JsonObject { ["questions"] = Json.Read(StringUtils.HexStringToString(notice.data.TextOf("questions"))) };
                Send(SubmitLoseAnswers, FailedScene.Build);
            },
            "TrainingModeSussess" => () => ShowResult(() => TestResultScene.Build(notice.data!, AddScentType.Overlay)),
            "TrainingModeUserReturn" or "StageModeUserReturn" => static () => { },
            _ => null,
        };
        if (follow is null)
        {
            return;
        }

        bool isOurs = ReferenceEquals(run, ChallengeGameControler.Instance.CurDataStr); // the host may have opened another level
        run = null;
        EngineMessageManager.Instance.Notified -= TakeEnd;
        if (isOurs)
        {
            follow();
        }
    }

    /// <summary>A run that couldn't be sent can be sent again.</summary>
    private void Send(Action<Action<string>, Action<string>?> submit, Action<JsonNode, AddScentType> open)
    {
        string asked = owner;
        var played = (_questions, _challengeTollgate, _sucessdata, _losedata);
        FormWait.Send(
            Form,
            (done, failed) =>
            {
                (_questions, _challengeTollgate, _sucessdata, _losedata) = played; // a guest may have looked in before the new login
                submit(done, failed);
            },
            text =>
            {
                if (asked == UserSystem.Instance.Owner && Json.Read(text) is { } answer)
                {
                    ShowResult(() => open(answer, AddScentType.Overlay));
                }
            },
            _ => ShowResult(() => PopWindowScene.Show(
                false, "成绩没有提交", new PopWindow.Text { text = "请检查网络后再试" }, "重新提交", "放弃", () => Send(submit, open), () => { })),
            followsUser: true);
    }

    /// <summary>The game sends its notice just before it leaves, so the result waits until the page below is back.</summary>
    private void ShowResult(Action open)
    {
        Tick.StartRoutineInvoke(Show());

        IEnumerator Show()
        {
            SceneManagement stack = SceneManagement.instance;
            yield return Wait.Until(() => stack.getCurrentScene() is not ChallengeGameScene and { } scene && scene.isRuning());
            if (stack.getCurrentScene() is FailedScene)
            {
                stack.RemoveScene(); // it lay below the new attempt
                yield return null;
            }

            if (stack.getCurrentScene() is ChallengePageScene && run is null)
            {
                open();
            }
        }
    }
}
