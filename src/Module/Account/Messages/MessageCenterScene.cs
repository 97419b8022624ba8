/*
 * Shows one row for the notices and one for the replies, each with an unread mark. The panel asks
 * MessageCenterDefined for both streams when it is bound, when the list is pulled and when the
 * function opens again, and draws the marks from the streams kept there. A tap hands the kept
 * stream to the list scene.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The two streams of messages, each with its mark.</summary>
public sealed class MessageCenterScene() : BaseFguiKeltoScene("MessageCenterScene")
{
    public static void Build() => SceneManagement.Open(new MessageCenterScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new MessageCenterFunciton(this);
}

public sealed class MessageCenterFunciton(BaseKeltoScene scene)
    : PageFunction(scene, "MessageCenter", "MessageCenterView", FunctionID.MessageCenter)
{
    private static MessageCenterDefined Messages => MessageCenterDefined.Instance;

    /// <summary>The page is there, or there again: a stream may have been read.</summary>
    public Action? OnResume { get; set; }

    public override void Open()
    {
        base.Open();
        // Does nothing until the panel has set OnResume, which is why the panel also refreshes
        // once itself when it is bound.
        OnResume?.Invoke();
    }

    public void SystemMsg() => SystemMessageListViewScene.Open(Messages.systemObj, 0);

    public void SystemReply()
    {
        JsonObject replies = Messages.replyObj;
        Messages.ReplyMsgList();
        // Marked here without waiting for the server, so that the panel's ShowMarks straight after
        // the tap already clears the mark. The next successful request replaces this object with
        // the server's view.
        replies["unread"] = false;
        SystemMessageListViewScene.Open(replies, 1);
    }
}

[CustomGComponent("MessageCenter", "MessageCenterView")]
public sealed class MessageCenterFgui : GPanel<MessageCenterFunciton>
{
    [BindingPath]
    private readonly UiObject back = null!;

    [BindingPath]
    private readonly UiList list = null!;

    /// <summary>
    /// The rows are found by position, 0 for notices and 1 for replies, so their order in the list
    /// must stay as it is.
    /// </summary>
    private UiComponent systemMsg => (UiComponent)list.GetChildAt(0);

    private UiComponent systemReply => (UiComponent)list.GetChildAt(1);

    public void RefreshData() => Guard.Follow(this, Ask());

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        back.OnClick.Add(BindingFunction.GoBack);
        systemMsg.OnClick.Add(BindingFunction.SystemMsg);
        systemReply.OnClick.Add(() =>
        {
            BindingFunction.SystemReply();
            ShowMarks();
        });
        PullStrip.Above(list.ScrollPane, RefreshData);
        BindingFunction.OnResume = RefreshData;
        RefreshData();
    }

    private async Task Ask()
    {
        // The first call shows what is already kept while the server is asked, the second what
        // came back. After a failure the kept streams are drawn again.
        ShowMarks();
        await MessageCenterDefined.Instance.RequestSystemMsgInfo();
        ShowMarks();
    }

    private void ShowMarks()
    {
        // The request may finish after the page has closed, when its rows can't be used any more.
        if (!IsDisposed)
        {
            systemMsg.SetControllerIndex("hasMessage", MessageCenterDefined.IsUnread(MessageCenterDefined.Instance.systemObj) ? 1 : 0);
            systemReply.SetControllerIndex("hasMessage", MessageCenterDefined.IsUnread(MessageCenterDefined.Instance.replyObj) ? 1 : 0);
        }
    }
}
