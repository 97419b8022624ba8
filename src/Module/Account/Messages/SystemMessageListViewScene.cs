/*
 * Shows the messages of one stream on a page of its own. Stream and type go from Open through the
 * scene to the function, where the panel reads them and lets MessageRows draw the list. The first
 * drawing uses the stream as given, without a request; pulling the list asks MessageCenterDefined
 * and draws the stream of the same type again.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The messages of one stream.</summary>
public sealed class SystemMessageListViewScene(JsonObject msgObj, int msgType) : BaseFguiKeltoScene("SystemMessageListViewScene")
{
    public static void Open(JsonObject stream, int type) =>
        SceneManagement.Open(new SystemMessageListViewScene(stream, type), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new SystemMessageListViewFunciton(this) { msgObj = msgObj, msgType = msgType };
}

public sealed class SystemMessageListViewFunciton(BaseKeltoScene scene)
    : PageFunction(scene, "MessageCenter", "SystemMessageListView", FunctionID.MessageCenter)
{
    /// <summary>0 for the operator's notices, 1 for answers to the user.</summary>
    public int msgType { get; init; }

    public required JsonObject msgObj { get; init; }
}

[CustomGComponent("MessageCenter", "SystemMessageListView")]
public sealed class SystemMessageListViewFgui : GPanel<SystemMessageListViewFunciton>
{
    [BindingPath]
    private readonly UiObject back = null!;

    [BindingPath("n12")]
    private readonly UiObject title = null!;

    [BindingPath]
    private readonly UiList list = null!;

    private MessageRows rows = null!;

    /// <summary>
    /// Every type but 0 counts as replies. This decides the date key, the row component and the
    /// stream taken after a refresh.
    /// </summary>
    private bool IsReply => BindingFunction.msgType != 0;

    public void InitData(JsonNode stream)
    {
        title.Text = stream.TextOf("title");
        rows.Show(stream, IsReply);
    }

    public void RefreshData() => Guard.Follow(this, Ask());

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Made before InitData, which calls it. The id goes into the address of the row
        // components.
        rows = new MessageRows(list, "auo0qhl6");
        back.OnClick.Add(BindingFunction.GoBack);
        PullStrip.Above(list.ScrollPane, RefreshData);
        InitData(BindingFunction.msgObj);
    }

    private async Task Ask()
    {
        MessageCenterDefined messages = MessageCenterDefined.Instance;
        await messages.RequestSystemMsgInfo();
        if (!IsDisposed)
        {
            // The function's msgObj is still the object from the opening, so the current stream is
            // taken from MessageCenterDefined. After a failed request that is the last one kept.
            InitData(IsReply ? messages.replyObj : messages.systemObj);
        }
    }
}
