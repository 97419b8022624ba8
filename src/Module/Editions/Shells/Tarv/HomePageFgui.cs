/*
 * Hosts the home panel, hands it the shared function object and names the address for the unread
 * count.
 */
namespace Kelto.Module.P_TARV;

/// <summary>The home page of the 3D anatomy edition.</summary>
[CustomGComponent("HomePage_TARV", "HomePage")]
public sealed class HomePageFgui : HomeFrontPage<HomePageFguiFunction>
{
    [BindingPath]
    private readonly HomePagePart _homePagePart = null!;

    protected override (string Address, string Member) Unread =>
        (HttpUtility.AppendParams("/v1/app/msg/getUnreadMsgCount", ("business", NetInterface.business)), "unreadMessageCount");

    public override void RestoreToFront()
    {
        base.RestoreToFront();
        // A known record that moves to the front raises no update, so its new place shows only
        // when the row is filled again here.
        _homePagePart.ShowRecords();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _homePagePart.OnRefresh = CountUnread;
        _homePagePart.SharedData = BindingFunction;
    }
}
