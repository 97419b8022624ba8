/*
 * Shows the user's head, name and masked number, the mark for unread messages and the state of the
 * app's version. One refresh, _changedCallBack, serves the first display, new data from the
 * parent, the strip above the scroll pane and the member event of UserSystem. Taps in the button
 * group arrive at one handler, which tells the entries apart by their titles. Answers that arrive
 * after the page was closed are dropped.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Who the user is, and the ways to everything that belongs to the user.</summary>
[CustomGComponent("Mine(KF)", "mine_drag")]
public sealed class MineDragFgui : CustomGComponent, IContentData
{
    /// <summary>
    /// Serves both as the start of the entry's label and as the prefix by which a tap on it is
    /// recognised, so the two have to stay the same.
    /// </summary>
    private const string Version = "版本信息";
    private const string Help = "帮助与反馈";
    private const int LongestName = 11;
    private const string NoHead = "ui://Mine(KF)/face";

    [BindingPath]
    private readonly UiComponent _userInfo = null!;

    [BindingPath]
    private readonly UiObject readPoint = null!;

    [BindingPath]
    private readonly UiObject _msg = null!;

    [BindingPath]
    private readonly UiObject _setting = null!;

    [BindingPath]
    private readonly UiComponent _btnGroupC = null!;

    /// <summary>
    /// Null until a version answer has arrived; after that, index 1 means that a newer version
    /// exists.
    /// </summary>
    private UiController? _needUpdate;

    /// <summary>What a tap on an entry opens for a member; the other entries are for everybody.</summary>
    private static Dictionary<string, Action> Entries { get; } = new()
    {
        ["我的收藏"] = Launcher.MyCollection,
        ["我的方案记录"] = Launcher.GotoPlanRecord,
        ["查询体态评估结果"] = Launcher.GotoBodyScore,
    };

    /// <summary>
    /// The version entry is found by its place, so it has to remain the last child of the group.
    /// </summary>
    private UiComponent VersionEntry => (UiComponent)_btnGroupC.GetChildAt(_btnGroupC.ChildCount - 1);

    public override void Dispose()
    {
        // UserSystem would otherwise keep the closed page alive through the event and go on
        // calling it.
        UserSystem.Instance.OnUpdateMemberInfoEvent -= _changedCallBack;
        base.Dispose();
    }

    public void InitData(JsonNode baseData) => _changedCallBack();

    /// <summary>Only what the owner needs to recognise the number stays readable.</summary>
    public static string MaskPhoneNumber(string? phoneNumber)
    {
        // Too short to hide anything: "1234" is returned as it is, and null becomes an empty text.
        if (string.IsNullOrEmpty(phoneNumber) || phoneNumber.Length < 5)
        {
            return phoneNumber ?? "";
        }

        // Eleven characters that parse as a number keep the first three and the last four:
        // "01234567890" becomes "012****7890". Others keep only the last four, so "12345" becomes
        // "*2345".
        return phoneNumber.Length == 11 && long.TryParse(phoneNumber, CultureInfo.InvariantCulture, out _)
            ? $"{phoneNumber[..3]}****{phoneNumber[7..]}"
            : new string('*', phoneNumber.Length - 4) + phoneNumber[^4..];
    }

    public void RefreshUpdateVersion(bool hasNewVersion)
    {
        _needUpdate ??= VersionEntry.GetController("_needUpdate");
        _needUpdate?.SelectedIndex = hasNewVersion ? 1 : 0;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _userInfo.IsOpaque = true;
        _userInfo.OnClick.Add(() => LoginPageMgr.MakesureLogin());
        _btnGroupC.OnClick.Add(_clickBtnInGroup);
        _setting.OnClick.Add(() =>
        {
            if (Launcher.MakesureLogin())
            {
                Launcher.GotoSetting();
            }
        });
        _msg.OnClick.Add(() => BaseLoginScene.Goto("MessagePage", "MessagePage", AddScentType.Overlay));
        PullStrip.Above(ScrollPane, _changedCallBack);
        UserSystem.Instance.OnUpdateMemberInfoEvent += _changedCallBack;
        _changedCallBack();
    }

    private static UiObject? Entry(UiObject? tapped)
    {
        // The tap may have hit a part inside a button, so the search climbs the parents up to the
        // nearest button. It gives null when there is none, and the title is then empty and
        // matches no entry.
        while (tapped is not null and not UiButton)
        {
            tapped = tapped.Parent;
        }

        return tapped;
    }

    private void _changedCallBack()
    {
        Guard.Follow(this, ShowUnread());
        ShowUser();
        ShowVersion();
    }

    private async Task ShowUnread()
    {
        // What is already known is shown at once; the answer of HasMsg replaces it later.
        readPoint.IsVisible = MessageCenterDefined.IsUnread(MessageCenterDefined.Instance.systemObj)
            || MessageCenterDefined.IsUnread(MessageCenterDefined.Instance.replyObj);
        bool hasMessage = await MessageCenterDefined.Instance.HasMsg();
        if (!IsDisposed)
        {
            readPoint.IsVisible = hasMessage;
        }
    }

    private void ShowUser()
    {
        UserSystem user = UserSystem.Instance;
        if (user.MemberInfo is null)
        {
            return;
        }

        _userInfo.SetControllerIndex(0, user.IsTourists ? 0 : 1);
        string head = user.Member("mbHeadUrl");
        _userInfo.Icon = StringUtils.isNull(head) ? NoHead : head;

        _userInfo.Text = StringUtils.CutAfter(LongestName, user.Member("mbName"));
        _userInfo.Write("number", MaskPhoneNumber(user.Member("mbTell")));
    }

    private void ShowVersion()
    {
        HttpTool.HttpGetWithHeaderToken(
            HomeNavFgui.VersionAddress(),
            text =>
            {
                // RefreshUpdateVersion reaches into the button group, which must not happen on a
                // closed page. A list with at least one item means that there is a newer version.
                if (!IsDisposed)
                {
                    RefreshUpdateVersion(Json.Read(text).ListOf("List").Count > 0);
                }
            },
            null);
        VersionEntry.Text = $"{Version}({NewNetInterface.DotAppVersion})";
    }

    /// <summary>Nothing is known before the first answer.</summary>
    private void OfferVersion()
    {
        // While _needUpdate is null, neither branch is taken and the tap has no effect.
        if (_needUpdate?.SelectedIndex == 1)
        {
            UpgradeSystem.Instance.RequestVersionInfo(UpdateWindowScene.Check, HomeNavFgui.VersionAddress());
        }
        else if (_needUpdate is not null)
        {
            HttpTool.ToastMsg("已是最新版本");
        }
    }

    private void _clickBtnInGroup(UiEventContext context)
    {
        string title = Entry(context.Initiator)?.Text ?? "";
        kelto_log.kelto_write_log($"【我的】点击按钮({title})");
        if (Entries.TryGetValue(title, out Action? open))
        {
            if (Launcher.MakesureLogin())
            {
                open();
            }
        }
        else if (title == "关于我们")
        {
            Launcher.GotoAboutUs();
        }
        else if (title == Help)
        {
            kelto_log.kelto_write_log("跳转帮助与反馈界面");
            Launcher.HelpCenter();
        }
        else if (title.StartsWith(Version, StringComparison.Ordinal))
        {
            OfferVersion();
        }
    }
}
