/*
 * Receives messages by name, finds a sentence for them and sends it on as a talkBackVoice message.
 * OnVoiceSendHandle is the way in, SentenceOf chooses the words and SendVoiceInfo sends them.
 * Between messages the class remembers whether a touch has come and which of two pages are open,
 * so the same message can give a different result later. Touches are counted while SetVoiceState
 * has the voice on.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Turns events of the user interface into short sentences for a screen reader.</summary>
public sealed class TalkBackVoice : Component
{
    private const string TouchHandler = "CheckUITouchButtonDown";

    private static readonly Dictionary<string, string> sentences = new()
    {
        ["enterQZD"] = "进入全身起止点",
        ["enterGXJG"] = "进入全身骨学结构",
        ["ALL_BONE_SIGN"] = "进入全身骨性标志",
        ["OpenTools"] = "打开工具栏",
        ["CloseTools"] = "关闭工具栏",
        ["clickHome"] = "打开返回界面",
        ["openBrush"] = "打开画笔",
        ["closeBrush"] = "关闭画笔",
        ["hideUI"] = "极简模式",
        ["showUI"] = "常规模式",
        ["openSearch"] = "打开搜索",
        ["SearchModel"] = "打开模型界面",
    };

    public static TalkBackVoice Instance => ScenePlaced.Of<TalkBackVoice>();

    public bool IsVoice { get; private set; }

    public bool isSearchOpen { get; private set; }

    /// <summary>The page of model pictures is open.</summary>
    public bool isShituOpen { get; private set; }

    /// <summary>The user has touched the interface since the last sentence.</summary>
    public bool ClickButton { get; private set; } = true;

    /// <summary>
    /// Without ignoreClickButton a message passes if a touch came before it, so that one touch
    /// yields one sentence and not one for each message it sets off. ClickButton starts as true,
    /// which lets the first message through.
    /// </summary>
    public void OnVoiceSendHandle(string message, JsonObject? data, string str_data, bool ignoreClickButton)
    {
        // Sentences leave under this very name, so it is dropped here and a sentence can't bring
        // forth another.
        if (message == nameof(SceneInnerMessage.talkBackVoice) || (!ignoreClickButton && !ClickButton))
        {
            return;
        }

        string sentence = SentenceOf(message, str_data);
        if (sentence.Length > 0)
        {
            kelto_log.error_log($"send {message}：{sentence} -{data?.ToJsonString() ?? "{}"} to react");
            SendVoiceInfo(sentence);
        }

        // A message without a sentence uses up the touch too; one turned away above does not.
        ClickButton = false;
    }

    public void SendVoiceInfo(string chinese) =>
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.talkBackVoice, Kelto_DirFiles.ToSixteen(chinese));

    public void SetVoiceState(bool isVoice)
    {
        IsVoice = isVoice;
        Object.IsOn = isVoice;
        if (isVoice)
        {
            EventController.Instance.UIClickDownEventQueue.addController(
                TouchHandler, CountTouch, WINDOWS_MODE.IN_MODEL_WIN, null);
        }
        else
        {
            // Removal needs the same name and method as the registration; two delegates made from
            // CountTouch on this object are equal.
            EventController.Instance.UIClickDownEventQueue.removeController(TouchHandler, CountTouch);
        }
    }

    private void CountTouch(Vector3 place) => ClickButton = true;

    /// <summary>
    /// Also notes the opening of a page, so it must run once per message. Returns an empty string
    /// for a message that has no sentence.
    /// </summary>
    private string SentenceOf(string message, string text)
    {
        switch (message)
        {
            case "ClickModelLibBack":
                return CloseNewestPage();
            case "acuText":
                // Strips the brackets, so "【合谷】" is sent as "合谷".
                return text.Replace("【", "", StringComparison.Ordinal).Replace("】", "", StringComparison.Ordinal);
            case "acuPoint":
                return "选中穴位 " + text;
        }

        isSearchOpen |= message == "openSearch";
        isShituOpen |= message == "SearchModel";
        return sentences.GetValueOrDefault(message, "");
    }

    private string CloseNewestPage()
    {
        // The model page goes before the search when both are open. Both marks are then cleared,
        // so a second step back yields no sentence until one of the pages opens again.
        string sentence = isShituOpen ? "关闭弹出界面" : isSearchOpen ? "关闭搜索界面" : "";
        isShituOpen = isSearchOpen = false;
        return sentence;
    }
}
