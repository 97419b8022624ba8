/*
 * Shows whether the system notices and the replies hold something unread, and opens the list of
 * either. The marks are drawn from what MessageCenterDefined already holds, then drawn again once
 * Ask has brought newer data. The same question is asked when the page returns to the front.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The two streams of messages, each with its mark.</summary>
[CustomGComponent("MessagePage", "MessagePage")]
public sealed class MessageFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiComponent _systemNotice = null!;

    [BindingPath]
    private readonly UiComponent _systemReply = null!;

    private static MessageCenterDefined Messages => MessageCenterDefined.Instance;

    /// <summary>Coming back from a stream: it may have been read.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        Guard.Follow(this, Ask());
    }

    public void RefreshData()
    {
        _systemNotice.SetControllerIndex("hasMessage", MessageCenterDefined.IsUnread(Messages.systemObj) ? 1 : 0);
        _systemReply.SetControllerIndex("hasMessage", MessageCenterDefined.IsUnread(Messages.replyObj) ? 1 : 0);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _systemNotice.OnClick.Add(() => Open(Messages.systemObj, 0));
        _systemReply.OnClick.Add(() =>
        {
            Messages.ReplyMsgList();
            // The replies count as read from the tap on, so the mark goes out before the list
            // opens and without waiting for an answer.
            Messages.replyObj["unread"] = false;
            RefreshData();
            Open(Messages.replyObj, 1);
        });
        RefreshData();
        Guard.Follow(this, Ask());
    }

    private static void Open(JsonObject stream, int msgType)
    {
        // The type is written into the stream object itself, which travels as the data of the next
        // page; SystemMessageListFgui takes 1 for replies.
        stream["msgType"] = msgType;
        BaseHevoFguiScene.Create("MessagePage", "SystemMessageListView", stream).AddExitFunction().Goto(AddScentType.Overlay);
    }

    private async Task Ask()
    {
        await Messages.RequestSystemMsgInfo();
        // The page may have been closed during the request, and its marks must not be touched
        // then.
        if (!IsDisposed)
        {
            RefreshData();
        }
    }
}
