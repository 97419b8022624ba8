/*
 * Lists the messages of the stream that MessageFgui passed as the page's data.
 * ConstructFromResource makes the rows, and WaitBindingDataB then fills them and the title, so the
 * rows have to exist before the data is bound.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The messages of one stream.</summary>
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

    private MessageRows rows = null!;

    public void InitData(JsonNode msgObj)
    {
        Title.Text = msgObj.TextOf("title");
        // The type was stored as a number and is compared as text; "1" marks the replies.
        rows.Show(msgObj, msgObj.TextOf("msgType") == Replies.ToString());
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        // The height is added to the one from the resource, so this may run only once for a page.
        TabBg.Height += TopAdapter.GetHeight();
        rows = new MessageRows(listView, "v3ylhqn1");
        _back.OnClick.Add(() =>
        {
            kelto_log.kelto_write_log("返回");
            SceneManagement.instance.RemoveScene();
        });
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Data of another kind, or none, leaves the list unfilled.
        if (BindingFunction.Data is JsonObject stream)
        {
            InitData(stream);
        }
    }
}
