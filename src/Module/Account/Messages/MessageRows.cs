/*
 * Turns a stream of messages into list rows. Show stores the rows made by Of in datas and then
 * sets the count; the list's provider chooses a component by row type and its renderer fills it,
 * both reading datas by index. When the stream is empty and the last request failed, a notice
 * takes the list's place and offers to ask again. Tapping a notice row reports it as read and
 * opens its content.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Shows the messages of one stream in a list, each below its date. Its rows come from the page's package.</summary>
internal sealed class MessageRows
{
    private readonly UiList list;
    /// <summary>
    /// A row's index in the list is its index here, so this is replaced before ItemCount is set.
    /// </summary>
    private List<(string Type, JsonNode? Content)> datas = [];
    private FailedNotice? failed;

    public MessageRows(UiList list, string packageId)
    {
        this.list = list;
        list.ItemProvider = index => $"ui://{packageId}" + datas[index].Type switch
        {
            "time" => "112qdr",
            "msg" => "112qdq",
            "reply" => "112qdu",
            _ => "112qds",
        };
        list.ItemRenderer = (index, item) => Fill(datas[index], (UiComponent)item);
    }

    public void Show(JsonNode stream, bool isReply)
    {
        datas = [.. Of(stream.ListOf("list"), isReply)];
        list.ItemCount = datas.Count;
        // Messages kept from an earlier answer are still shown after a failure; only an empty list
        // gives way to the reason.
        string? failure = stream.ListOf("list").Count == 0 ? MessageCenterDefined.Instance.Failure : null;
        list.IsVisible = failure is null;
        // Hidden first, so that a retry which succeeds leaves just the list. The notice is made
        // once and used again.
        failed?.IsVisible = false;
        if (failure is not null)
        {
            failed ??= MakeNotice();
            failed.Tell(failure, () => Guard.Follow(nameof(MessageRows), AskAgain(isReply)));
        }
    }

    /// <summary>A date and a message by turns, and the end.</summary>
    internal static IEnumerable<(string Type, JsonNode? Content)> Of(JsonArray messages, bool isReply)
    {
        // Two notices give five rows: time, msg, time, msg, end. An empty array gives the end row
        // alone.
        foreach (JsonNode? message in messages)
        {
            yield return ("time", message?[isReply ? "add_time" : "release_time"]);
            yield return (isReply ? "reply" : "msg", message);
        }

        yield return ("end", null);
    }

    private FailedNotice MakeNotice()
    {
        // The package is added before Create looks for the component in it. The list must already
        // have a parent, which receives the notice and whose present size centres it.
        UiPackage.Add("Common");
        var notice = (FailedNotice)UiPackage.Create("Common", "FailedNotice")!;
        notice.Icon = "ui://Pictures/offline";
        list.Parent!.AddChild(notice);
        notice.SetPosition((list.Parent.Width - notice.Width) / 2, (list.Parent.Height - notice.Height) / 2);
        return notice;
    }

    private async Task AskAgain(bool isReply)
    {
        MessageCenterDefined messages = MessageCenterDefined.Instance;
        await messages.RequestSystemMsgInfo();
        if (!list.IsDisposed)
        {
            // A successful request replaces the stream objects, so the stream is fetched anew
            // instead of reusing the one shown before.
            Show(isReply ? messages.replyObj : messages.systemObj, isReply);
        }
    }

    private static void ShowSystemMessage(JsonNode notice)
    {
        // Not awaited, so the content opens at once. When the server accepts, "state" is set to
        // "read" on this same node, and the row stays read when it is filled again.
        Guard.Follow(nameof(MessageRows), MessageCenterDefined.Instance.RequestModelLibData(notice));
        CommonWebJump.Instance.HandleJumpHtml("系统消息", notice.TextOf("content"));
    }

    private static void Fill((string Type, JsonNode? Content) row, UiComponent item)
    {
        // The "end" row has nothing to fill and matches no case.
        switch (row.Type)
        {
            case "time":
                item.Write("time", row.Content?.ToString());
                break;
            case "msg":
                FillNotice(row.Content!, item);
                break;
            case "reply":
                item.Text = row.Content.TextOf("content");
                item.Write("secondTile", row.Content.TextOf("reply_content"));
                break;
        }
    }

    private static void FillNotice(JsonNode notice, UiComponent item)
    {
        string icon = notice.TextOf("message_icon");
        bool hasIcon = !StringUtils.isNull(icon);
        item.Text = notice.TextOf("title");
        item.Write("secondTile", notice.TextOf("summary"));
        item.Icon = hasIcon ? icon : "";
        item.SetControllerIndex("icon", hasIcon ? 1 : 0);
        item.SetControllerIndex("read", notice.TextOf("state") == "unread" ? 1 : 0);
        // Set replaces the earlier handler where Add would pile them up, so an item filled again
        // opens only the notice that it shows now.
        item.OnClick.Set(() =>
        {
            // Cleared ahead of the server's answer. If the report fails, "state" is still "unread"
            // and the mark returns at the next fill.
            item.SetControllerIndex("read", 0);
            ShowSystemMessage(notice);
        });
    }
}
