using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The messages of one stream, each below its date.</summary>
[CustomGComponent("MessagePage", "SystemMessageListView")]
public sealed class SystemMessageListFgui : GPanel<BaseHevoFguiFunction>
{
    private const int Replies = 1;

    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject TabBg = null!;

    [BindingPath]
    private readonly UiObject Title = null!;

    [BindingPath]
    private readonly UiList listView = null!;

    private List<(string Type, JsonNode? Content)> datas = [];

    public void InitData(JsonNode msgObj)
    {
        bool isReply = UserSystem.Of(msgObj, "msgType") == Replies.ToString();
        Title.Text = UserSystem.Of(msgObj, "title");
        datas = [.. Rows(msgObj["list"] as JsonArray ?? [], isReply)];
        listView.ItemCount = datas.Count;
    }

    /// <summary>A date and a message by turns, and the end.</summary>
    internal static IEnumerable<(string Type, JsonNode? Content)> Rows(JsonArray list, bool isReply)
    {
        foreach (JsonNode? message in list)
        {
            yield return ("time", message?[isReply ? "add_time" : "release_time"]);
            yield return (isReply ? "reply" : "msg", message);
        }

        yield return ("end", null);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        TabBg.Height += TopAdapter.GetHeight();
        _back.OnClick.Add(() =>
        {
            kelto_log.kelto_write_log("返回");
            SceneManagement.instance.RemoveScene();
        });
        listView.ItemProvider = index => datas[index].Type switch
        {
            "time" => "ui://v3ylhqn1112qdr",
            "msg" => "ui://v3ylhqn1112qdq",
            "reply" => "ui://v3ylhqn1112qdu",
            _ => "ui://v3ylhqn1112qds",
        };
        listView.ItemRenderer = (index, item) => RenderListViewItem(datas[index], (UiComponent)item);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        if (BindingFunction.Data is JsonObject stream)
        {
            InitData(stream);
        }
    }

    private static void ShowSystemMessage(JsonNode msgData)
    {
        _ = MessageCenterDefined.Instance.RequestModelLibData(msgData);
        CommonWebJump.Instance.HandleJumpHtml("系统消息", UserSystem.Of(msgData, "content"));
    }

    private static void RenderListViewItem((string Type, JsonNode? Content) row, UiComponent item)
    {
        switch (row.Type)
        {
            case "time":
                item.GetChild("time")?.Text = row.Content?.ToString();
                break;
            case "msg":
                RenderNotice(row.Content!, item);
                break;
            case "reply":
                item.Text = UserSystem.Of(row.Content, "content");
                item.GetChild("secondTile")?.Text = UserSystem.Of(row.Content, "reply_content");
                break;
        }
    }

    private static void RenderNotice(JsonNode notice, UiComponent item)
    {
        string icon = UserSystem.Of(notice, "message_icon");
        bool hasIcon = !StringUtils.isNull(icon);
        item.Text = UserSystem.Of(notice, "title");
        item.GetChild("secondTile")?.Text = UserSystem.Of(notice, "summary");
        item.Icon = hasIcon ? icon : "";
        item.SetControllerIndex("icon", hasIcon ? 1 : 0);
        item.SetControllerIndex("read", UserSystem.Of(notice, "state") == "unread" ? 1 : 0);
        item.OnClick.Set(() =>
        {
            item.SetControllerIndex("read", 0);
            ShowSystemMessage(notice);
        });
    }
}
