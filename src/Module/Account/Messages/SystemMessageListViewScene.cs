using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The messages of one stream.</summary>
public sealed class SystemMessageListViewScene(JsonObject msgObj, int msgType) : BaseFguiKeltoScene("SystemMessageListViewScene")
{
    public static void Open(JsonObject stream, int type)
    {
        var scene = new SystemMessageListViewScene(stream, type);
        scene.SceneBuild();
        SceneManagement.instance.AddScene(scene, AddScentType.Overlay, 0);
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new SystemMessageListViewFunciton(this, FunctionID.MessageCenter, true) { msgObj = msgObj, msgType = msgType };
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
    }
}

public sealed class SystemMessageListViewFunciton(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    /// <summary>0 for the operator's notices, 1 for answers to the user.</summary>
    public int msgType { get; init; }

    public required JsonObject msgObj { get; init; }

    public override void UiInstance(bool isHorizontal) =>
        _uiAgent = PortraitPage.Create(this, "MessageCenter", "SystemMessageListView");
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
            InitData(IsReply ? messages.replyObj : messages.systemObj);
        }
    }
}
