using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_TARV;

/// <summary>The head of the home page, below it what scrolls.</summary>
[CustomGComponent("HomePage_TARV", "HomePage")]
public sealed class HomePageFgui : GPanel<HomePageFguiFunction>
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly HomeHead _head = null!;

    [BindingPath]
    private readonly HomePagePart _homePagePart = null!;

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    /// <summary>Coming back from elsewhere: messages may have been read, contents opened.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        CountUnread();
        _homePagePart.ShowRecords();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _homePagePart.SharedData = BindingFunction;
        CountUnread();
    }

    private void CountUnread() => _head.CountUnread(
        HttpUtility.AppendParams("/v1/app/msg/getUnreadMsgCount", ("business", NetInterface.business)), "unreadMessageCount");
}
