/*
 * Runs the assistant's chat page. Ask shows the question and starts Answer, which has it screened,
 * streams the reply into a bubble and, if the reply names exercises, requests actions for a plan.
 * The field question ties this together: each routine holds the object it was started for and
 * gives up once the field holds another. Stopping or closing the page therefore only has to clear
 * it. Adding the plan leaves the page and passes the actions to EditPlan.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Answers questions about training, and turns the exercises of an answer into actions of the plan below.</summary>
[CustomGComponent("AiChatPage", "AiChatPage")]
public sealed class AiChatFgui : CustomGComponent
{
    /// <summary>
    /// Counts questions and answers together: of seven entries the last five are sent, the new
    /// question among them.
    /// </summary>
    private const int SentEntries = 5;
    /// <summary>
    /// Sixteen characters still go into the short bubble, seventeen into the long one.
    /// </summary>
    private const int WideText = 17;
    private const float TypewriterDelay = 0.02f;

    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiList _chatList = null!;

    [BindingPath]
    private readonly ChatInputBox _chatInputBox = null!;

    /// <summary>
    /// Holds the built prompts, not the words shown in the bubbles, and only answers that were
    /// accepted.
    /// </summary>
    private readonly List<(string Role, string Content)> _chatHistory = [];

    /// <summary>The question that is being answered; a stopped one finds another here, or none.</summary>
    private object? question;

    /// <summary>
    /// Clearing the question first makes a running answer leave at its next check instead of
    /// writing to a disposed page.
    /// </summary>
    public override void Dispose()
    {
        question = null;
        base.Dispose();
    }

    /// <summary>
    /// Unlocks the input at once; the routine notices at its next step. Text that has arrived stays
    /// in the bubble but does not enter the history.
    /// </summary>
    public void StopAIResponse()
    {
        question = null;
        _chatInputBox.IsAnswering = false;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _back.OnClick.Set(() => SceneManagement.instance.RemoveScene());
        _topAdapter.Height = TopAdapter.GetHeight();
        // Entries are appended, so the greeting stands above the tips. A chosen tip only fills the
        // input box, where it can still be changed before sending.
        Add("_sayhelloPanel");
        ((TipPanel)Add("_tipPanel")).OnQuickMessageSelected = text => _chatInputBox.Message = text;
        _chatInputBox.OnSend = Ask;
        _chatInputBox.OnStop = StopAIResponse;
    }

    /// <summary>
    /// The entry must be a component of the package AiChatPage. Casts to TipPanel and PlanResult
    /// rest on their attributes naming this package and the same entry.
    /// </summary>
    private UiComponent Add(string entry)
    {
        var added = (UiComponent)_chatList.AddItemFromPool("ui://AiChatPage/" + entry)!;
        ScrollDown();
        return added;
    }

    /// <summary>
    /// Waits a frame so that what was just added or written can be laid out before the list scrolls
    /// to its end.
    /// </summary>
    private void ScrollDown() => _chatList.CallNextFrame(() => _chatList.ScrollPane?.ScrollBottom());

    private void Ask(string message)
    {
        UiComponent mine = Add("_myMassage");
        mine.Write(message.Length < WideText ? "_messageText" : "_longText", message);
        mine.SetControllerIndex("length", message.Length < WideText ? 0 : 1);
        // A fresh object rather than the text, so that the same question asked twice still counts
        // as two. It must be set before the routine starts, which compares against it.
        question = new object();
        _chatInputBox.IsAnswering = true;
        Tick.StartRoutineInvoke(Answer(message, question));
    }

    private IEnumerator Answer(string message, object asked)
    {
        using WebRequest screening = AiChatMgr.Screen(message).Send();
        yield return screening;
        // The user may have stopped, asked anew or closed the page during the screening.
        if (question != asked)
        {
            yield break;
        }

        if (AiChatMgr.IsOfTheField(screening))
        {
            yield return Stream(message, asked);
        }
        else
        {
            // Runs on its own and is not waited for, so the input is free again while the hint is
            // still being written. A refused question never enters the history.
            Tick.StartRoutineInvoke(TypewriterEffect(Add("_aiMessage"), "请输入康复相关的问题"));
        }

        // Without this check, the end of an old answer would unlock the input while a newer one is
        // running.
        if (question == asked)
        {
            StopAIResponse();
        }
    }

    /// <summary>Writes a finished text sign by sign.</summary>
    private IEnumerator TypewriterEffect(UiComponent bubble, string message)
    {
        // Adds one character per step, ten steps for the hint above, and stops when the page is
        // closed. It does not look at the question, so a new one leaves it running.
        for (int length = 1; length <= message.Length && !IsDisposed; length++)
        {
            bubble.Write("_messageText", message[..length]);
            ScrollDown();
            yield return Wait.Seconds(TypewriterDelay);
        }
    }

    private IEnumerator Stream(string message, object asked)
    {
        // Added before the request is built, so the question is always the last entry sent.
        _chatHistory.Add(("user", AiChatMgr.BuildPrompt(message)));
        UiComponent bubble = Add("_aiMessage");
        var stream = new ChatStream();
        using WebRequest request = AiChatMgr.Answer(_chatHistory.TakeLast(SentEntries)).Send();
        bool isOver = false;
        // Ends when the stream reports its end, the request is over or the question has changed. A
        // block that arrives just after the queue was emptied is still fetched, since isOver was
        // read before and allows one more round.
        while (!isOver && !stream.IsDone && question == asked)
        {
            isOver = request.IsDone; // asked first: nothing comes after it
            while (request.Blocks!.TryDequeue(out byte[]? block))
            {
                if (stream.Add(block))
                {
                    // Writes the whole answer so far, not just the new block.
                    bubble.Write("_messageText", stream.Answer);
                    ScrollDown();
                }
            }

            yield return null;
        }

        if (question != asked)
        {
            yield break;
        }

        // A request that ends well without the stream's end mark is not cut. A timeout after some
        // text is accepted as an answer; a timeout before any text fails the length check below.
        bool isCut = !stream.IsDone && !request.IsOk && request.Failure != "Timeout"; // too slow an answer counts as far as it came
        if (isCut || stream.Answer.Length == 0)
        {
            // An empty bubble is taken away; a partial answer stays visible above the notice, but
            // is neither remembered nor used for a plan.
            if (stream.Answer.Length == 0)
            {
                _chatList.RemoveChildToPool(bubble);
            }

            Add("_systemMessage").SetControllerIndex("_noNetwork", 0);
            yield break;
        }

        _chatHistory.Add(("assistant", stream.Answer));
        if (AiChatMgr.ExtractExerciseNames(stream.Answer) is { Length: > 0 } names)
        {
            MakePlan(names, message);
        }
    }

    private void MakePlan(string names, string message)
    {
        UiComponent waiting = Add("_systemMessage");
        waiting.SetControllerIndex("_noNetwork", 1);
        // Nobody waits for this call, so the user can already ask again, and stopping does not
        // cancel it. Only a closed page makes both callbacks do nothing to the list.
        AiChatMgr.AiGenerateAnimation(new() { ["text"] = names, ["inputWords"] = message }, actions =>
        {
            if (!IsDisposed)
            {
                _chatList.RemoveChildToPool(waiting);
                ShowPlan(actions);
            }
        }, error =>
        {
            kelto_log.error_log(error);
            if (!IsDisposed)
            {
                // The waiting entry itself turns into the failure notice; on success it is removed
                // instead.
                waiting.SetControllerIndex("_noNetwork", 0);
            }
        });
    }

    private void ShowPlan(JsonArray actions)
    {
        // Without actions nothing is added, and the waiting entry has already gone.
        if (actions.Count > 0)
        {
            ((PlanResult)Add("_planResult")).Show(actions, () => AddPlane(actions));
            ScrollDown();
        }
    }

    private static void AddPlane(JsonArray actions)
    {
        // The parameters are stored under the name EditPlan before this scene is removed, so they
        // are there when the scene below comes back.
        SceneManagement.instance.SetParams(nameof(EditPlan), new() { ["isEditNameParam"] = "false", ["actions"] = actions });
        SceneManagement.instance.RemoveScene();
    }
}
