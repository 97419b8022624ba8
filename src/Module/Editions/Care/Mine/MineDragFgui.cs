/*
 * Shows the user's own page: portrait and name, and entries that lead to other pages. The user
 * part is redrawn by Refresh and whenever UserSystem reports new member data. Refresh, also run by
 * the pull strip, asks for version news as well. Entries are found by their titles, so the texts
 * of the buttons and the keys of the table must agree.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.GuanHuai;

/// <summary>Who the user is, and five entries.</summary>
[CustomGComponent("Mine(GuanHuai)", "mine_drag")]
public sealed class MineDragFgui : CustomGComponent
{
    private const string Version = "版本信息";
    private const int LongestName = 11;

    [BindingPath]
    private readonly UiComponent _userInfo = null!;

    [BindingPath]
    private readonly UiComponent _btnGroupA = null!;

    [BindingPath]
    private readonly UiComponent _btnGroupB = null!;

    [BindingPath]
    private readonly UiComponent _btnGroupC = null!;

    [BindingPath]
    private readonly UiObject _recordNum = null!;

    /// <summary>What a tap on an entry opens, by its title.</summary>
    private static readonly Dictionary<string, Action> entries = new()
    {
        ["账号设置"] = () =>
        {
            if (Launcher.MakesureLogin())
            {
                Launcher.AccSetting();
            }
        },
        ["场景设置"] = Launcher.SceneSetting,
        ["帮助与反馈"] = Launcher.HelpCenter,
        ["关于我们"] = Launcher.AboutUs,
        [Version] = Launcher.AppVersion,
    };

    /// <summary>
    /// Found by position: the version entry has to stay the last child of group C.
    /// </summary>
    private UiComponent VersionEntry => (UiComponent)_btnGroupC.GetChildAt(_btnGroupC.ChildCount - 1);

    public override void Dispose()
    {
        // UserSystem is shared and outlives the page, so without this it would keep the page alive
        // and call it after disposal.
        UserSystem.Instance.OnUpdateMemberInfoEvent -= ShowUser;
        base.Dispose();
    }

    public void Refresh()
    {
        ShowUser();
        AskVersion();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        // The result is not needed; the call is made for the login page that a guest gets.
        _userInfo.OnClick.Add(() => Launcher.MakesureLogin());
        foreach (UiButton entry in new[] { _btnGroupA, _btnGroupB, _btnGroupC }.SelectMany(group => group.Children).OfType<UiButton>())
        {
            entry.OnClick.Add(() => Open(entry.Text ?? ""));
        }

        // With no filing address there is nothing to open, so the number is hidden.
        _recordNum.IsVisible = ServerAddresses.Current.FilingRegister.Length > 0;
        _recordNum.OnClick.Add(() => CommonWebJump.OpenInBrowser("备案信息", ServerAddresses.Current.FilingRegister));
        PullStrip.Above(ScrollPane, Refresh);
        UserSystem.Instance.OnUpdateMemberInfoEvent += ShowUser;
        // No newer version is claimed until an answer has come.
        ShowNewer(false);
    }

    private static void Open(string title)
    {
        kelto_log.kelto_write_log($"【我的】点击按钮({title})");
        // The version title carries a changing suffix in brackets, so it is matched by its
        // beginning and mapped to the plain key. Other titles must equal a key exactly, or the
        // lookup throws.
        entries[title.StartsWith(Version, StringComparison.Ordinal) ? Version : title]();
    }

    private void ShowUser()
    {
        UserSystem user = UserSystem.Instance;
        _userInfo.SetControllerIndex("state", user.IsTourists ? 0 : 1);
        // Without member data the last name and portrait stay; an empty portrait address likewise
        // leaves the icon as it is.
        if (user.MemberInfo is not null)
        {
            if (!StringUtils.isNull(user.Member("mbHeadUrl")))
            {
                _userInfo.Icon = user.Member("mbHeadUrl");
            }

            string name = user.Member("mbName");
            _userInfo.Text = StringUtils.CutAfter(LongestName, name);
        }
    }

    private void AskVersion()
    {
        VersionEntry.Text = $"{Version}({NewNetInterface.DotAppVersion})";
        UpgradeSystem.Instance.RequestVersionInfo(newer =>
        {
            // The answer may come after the page is gone. A null answer leaves the mark alone,
            // while an empty one clears it.
            if (!IsDisposed && newer is not null)
            {
                ShowNewer(newer.Count > 0);
            }
        }, null);
    }

    /// <summary>
    /// The controller's page 0 is the one with the mark, so the index runs against the bool.
    /// </summary>
    private void ShowNewer(bool isThere) => VersionEntry.SetControllerIndex("_needUpdate", isThere ? 0 : 1);
}
