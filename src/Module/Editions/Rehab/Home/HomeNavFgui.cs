/*
 * Ties the tab bar to the pages of the home through one controller, _linkCtrl. Choosing a tab
 * changes its index, and _changeTab then shows the page at that index and has it load its data.
 * Building the frame also sets the escape key's action and asks for a newer version.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The frame of the home: a bar with two tabs, and one component for each.</summary>
[CustomGComponent("HomePage(KF)", "home_nav")]
[CustomGComponent("HomePage(GuanHuai)", "home_nav")]
public sealed class HomeNavFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiList _tabList = null!;

    [BindingPath]
    private readonly UiList _contentList = null!;

    [BindingPath]
    private readonly UiController _linkCtrl = null!;

    public override void RestoreToFront()
    {
        base.RestoreToFront();
        // Nothing has changed, but firing the event runs _changeTab again, so the visible page is
        // initialised anew.
        _linkCtrl.OnChanged.Fire();
    }

    /// <summary>The first press warns, a second one quits.</summary>
    public static void PhysicalKeyModel()
    {
        // When PhysicalBack returns true, nothing more happens; false closes the window.
        if (!SceneManagement.instance.PhysicalBack())
        {
            World.Current.CloseWindow();
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        EditionHome.Shown = this;
        // Starting at -1 makes the later selection of tab 0 a real change, which runs _changeTab
        // for the first page. The handler must be added before that.
        _linkCtrl.SelectedIndex = -1;
        _linkCtrl.OnChanged.Add(_changeTab);
        _tabList.SelectionController = _linkCtrl;
        _tabList.SelectedIndex = 0;
        EventController.Instance.EscapeAction = PhysicalKeyModel;
        UpgradeSystem.Instance.RequestVersionInfo(UpdateWindowScene.Check, VersionAddress());
    }

    /// <summary>Where the edition's server tells of newer versions.</summary>
    internal static string VersionAddress() => HttpUtility.AppendParams(
        NewNetInterface.HEVO.GetAppVersion,
        ("version", NetInterface.AppVersion.ToString()),
        ("plat", Api.GetPlatform()),
        ("business", NetInterface.business));

    private void _changeTab()
    {
        for (int i = 0; i < _contentList.ChildCount; i++)
        {
            UiObject page = _contentList.GetChildAt(i);
            // Pages and tabs are matched by position, so their order must agree: index 1 shows the
            // second page and hides the others.
            page.IsVisible = i == _linkCtrl.SelectedIndex;
            if (page.IsVisible && page is IContentData content)
            {
                content.InitData(new JsonObject());
            }
        }
    }
}
