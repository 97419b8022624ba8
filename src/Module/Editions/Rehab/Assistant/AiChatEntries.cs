/*
 * Holds three parts of the chat page: suggested questions, the actions found for an answer, and
 * the input box. They know nothing of the conversation and report through callbacks that the page
 * sets. TipPanel loads its questions itself, PlanResult is filled by one call to Show, and
 * ChatInputBox keeps its state in a controller that also decides whether a message may be sent.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Questions to begin with: three of many.</summary>
[CustomGComponent("AiChatPage", "_tipPanel")]
public sealed class TipPanel : CustomGComponent
{
    private const int Shown = 3;
    /// <summary>
    /// Shown only when the request fails; an answer that is no JSON array gives an empty list
    /// instead.
    /// </summary>
    private static readonly string[] usual =
        ["运动后肌肉酸痛如何快速缓解？", "健身新手如何制定训练计划？", "膝盖受伤后怎么进行康复训练？"];

    [BindingPath]
    private readonly UiList _tipList = null!;

    private string[] _randomTips = [];

    public Action<string>? OnQuickMessageSelected { get; set; }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        // Text and click both look up _randomTips by index, the click only when it happens. The
        // callback is also read then, so it may be set after construction.
        _tipList.ItemRenderer = (index, row) =>
        {
            row.Text = _randomTips[index];
            row.OnClick.Set(() => OnQuickMessageSelected?.Invoke(_randomTips[index]));
        };
        HttpTool.HttpGetQiNiuUrl(ServerAddresses.Current.Content.TrimEnd('/') + "/fitness/ai_init_questions.json", text =>
        {
            string[] all = [.. (Json.Read(text) as JsonArray ?? []).Select(item => item.TextOf("question"))];
            // GetItems draws with repetition, so the full list is appended to fill the gaps. With
            // a, b, c, d and the draw b, b, b, b, the first Distinct leaves b, Concat gives b, a,
            // b, c, d, and the result is b, a, c. Three questions or fewer keep their order.
            Show(all.Length > Shown ? Random.Shared.GetItems(all, all.Length).Distinct().Concat(all).Distinct().Take(Shown) : all);
        }, error =>
        {
            kelto_log.error_log("加载问题数据失败: " + error);
            Show(usual);
        });
    }

    private void Show(IEnumerable<string> tips)
    {
        // The request may end after the page has been closed.
        if (!IsDisposed)
        {
            // The array comes before the count, because the renderer indexes it for the rows that
            // the count asks for.
            _randomTips = [.. tips];
            _tipList.ItemCount = _randomTips.Length;
            _tipList.ResizeToFit();
        }
    }
}

/// <summary>The actions that an answer has led to.</summary>
[CustomGComponent("AiChatPage", "_planResult")]
public sealed class PlanResult : CustomGComponent
{
    [BindingPath]
    private readonly UiList _resultList = null!;

    [BindingPath]
    private readonly UiObject _addPanel = null!;

    public void Show(JsonArray actions, Action add)
    {
        // The renderer is in place before the count asks for rows. It reads the same array that
        // the caller's add action uses.
        _resultList.ItemRenderer = (index, item) =>
        {
            var row = (UiComponent)item;
            row.Write("n4", actions[index].TextOf("animationName"));
            row.Write("n5", actions[index].TextOf("pose"));
            row.GetChild("itemIcon")!.Icon = actions[index].TextOf("iconUrl");
        };
        _resultList.ItemCount = actions.Count;
        _resultList.ResizeToFit();
        _addPanel.OnClick.Set(add);
    }
}

/// <summary>Where the question is written; while it is answered, the round button stops the answer.</summary>
[CustomGComponent("AiChatPage", "_chatInputBox")]
public sealed class ChatInputBox : CustomGComponent
{
    [BindingPath]
    private readonly UiInput _textInput = null!;

    [BindingPath]
    private readonly UiComponent _sendMsgBtn = null!;

    [BindingPath]
    private readonly UiObject _stopbtn = null!;

    /// <summary>
    /// Index 1 means that an answer is under way, 0 that a question may be sent.
    /// </summary>
    [BindingPath]
    private readonly UiController _isinputting = null!;

    public Action<string>? OnSend { get; set; }

    public Action? OnStop { get; set; }

    public string Message
    {
        set
        {
            _textInput.Text = value;
            // Brings the button in line with a text set by code, such as a chosen tip or the
            // clearing in Send.
            ShowState();
        }
    }

    public bool IsAnswering
    {
        set
        {
            _isinputting.SelectedIndex = value ? 1 : 0;
            _textInput.IsTouchable = !value;
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _textInput.OnChanged.Add(ShowState);
        _textInput.OnSubmit.Add(Send);
        _sendMsgBtn.OnClick.Set(Send);
        _stopbtn.OnClick.Set(() => OnStop?.Invoke());
        ShowState();
    }

    /// <summary>
    /// Index 1 is for an empty box, 0 for one with text. Blanks count as text here; Send trims
    /// them.
    /// </summary>
    private void ShowState() => _sendMsgBtn.SetControllerIndex("state", string.IsNullOrEmpty(_textInput.Text) ? 1 : 0);

    private void Send()
    {
        string message = (_textInput.Text ?? "").Trim();
        // Submitting from the keyboard comes here as well as the button, so the running answer is
        // checked here too.
        if (message.Length > 0 && _isinputting.SelectedIndex == 0)
        {
            // The box is emptied before OnSend, whose handler locks it; the trimmed text lives on
            // in the local variable.
            Message = "";
            OnSend?.Invoke(message);
        }
    }
}
