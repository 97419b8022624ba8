/*
 * Shows the member's masked phone number and leads to the pages for changing it, changing the
 * password, deleting the account and logging out. WaitBindingDataB wires the entries through Join,
 * which logs a note before it opens the target. The number first comes from the function's mbTell,
 * and from then on from UserSystem whenever it reports new member data.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.CommonAccount;

/// <summary>The page that all editions share; the rehabilitation edition has one of its own with the same name.</summary>
[CustomGComponent("AccountSettings", "SettingView")]
public sealed class SettingSceneFgui : GPanel<SettingSceneFunction>
{
    [BindingPath]
    private readonly UiObject back = null!;

    [BindingPath]
    private readonly UiObject ChangeNumber = null!;

    [BindingPath]
    private readonly UiObject ChangePass = null!;

    [BindingPath]
    private readonly UiObject LogOut = null!;

    [BindingPath]
    private readonly UiObject CancelAccount = null!;

    [BindingPath("n15")]
    private readonly UiObject deleteAccountTitle = null!;

    public override void Dispose()
    {
        // UserSystem outlives the page; without this its event would keep the disposed page alive
        // and call ShowNumber on it.
        UserSystem.Instance.OnUpdateMemberInfoEvent -= ShowNumber;
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        deleteAccountTitle.Text = $"不想继续使用{NewNetInterface.AppName}了？";
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        back.OnClick.Add(BindingFunction.GoBack);
        Join(ChangeNumber, "更换手机号", ChangeOrBindNumber);
        Join(ChangePass, "修改密码", CommonChangePwdFguiScene.Goto);
        Join(CancelAccount, "注销账号", CommonDeleteAccFguiScene.Goto);
        Join(LogOut, "退出登录", BindingFunction.LogOut);
        ChangeNumber.Text = MineDragFgui.MaskPhoneNumber(BindingFunction.mbTell);
        UserSystem.Instance.OnUpdateMemberInfoEvent += ShowNumber;
    }

    private static void Join(UiObject entry, string note, Action open) => entry.OnClick.Add(() =>
    {
        kelto_log.kelto_write_log(note);
        open();
    });

    /// <summary>Who has no number yet gets a first one.</summary>
    private static void ChangeOrBindNumber()
    {
        // This asks the current member data rather than mbTell, because a number may have been
        // bound since the page opened.
        if (UserSystem.Instance.Member("mbTell").Length > 0)
        {
            CommonChangeAccFguiScene.Goto();
        }
        else
        {
            BindingPhoneFguiScene.Goto();
        }
    }

    private void ShowNumber() => ChangeNumber.Text = MineDragFgui.MaskPhoneNumber(UserSystem.Instance.Member("mbTell"));
}
