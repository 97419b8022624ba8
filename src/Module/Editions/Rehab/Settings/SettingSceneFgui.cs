/*
 * Shows the member's number and leads to the account actions, which Launcher carries out. The
 * number follows the member record through an event of UserSystem, taken up in
 * ConstructFromResource and given back in Dispose. The log switch lives in the world's settings,
 * and its two static methods work without an open page.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The member's account: number, password, log, and the ways out.</summary>
[CustomGComponent("HEVOSettings", "SettingView")]
public sealed class SettingSceneFgui : CustomGComponent
{
    private const string PrintLog = "PrintLog";

    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiObject _changeNumber = null!;

    [BindingPath]
    private readonly UiObject _changePass = null!;

    [BindingPath]
    private readonly UiObject _logOut = null!;

    [BindingPath]
    private readonly UiObject _cancelAccount = null!;

    [BindingPath]
    private readonly UiObject deleteAccountTitle = null!;

    [BindingPath]
    private readonly UiButton log = null!;

    public static bool GetLogStatus()
    {
        Settings saved = World.Current.Settings;
        if (!saved.Has(PrintLog))
        {
            kelto_log.kelto_write_log("PrintLog 未存储，使用默认值 false");
            return false;
        }

        // SetLogStatus writes "True" with a capital, hence the comparison without case; any other
        // text counts as off.
        return saved.GetText(PrintLog).Equals("true", StringComparison.OrdinalIgnoreCase);
    }

    public static void SetLogStatus(bool isActive) => World.Current.Settings.Set(PrintLog, isActive ? "True" : "False");

    public override void Dispose()
    {
        // Without this the event would keep the page reachable and go on calling ShowNumber after
        // its end.
        UserSystem.Instance.OnUpdateMemberInfoEvent -= ShowNumber;
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _changeNumber.OnClick.Add(Launcher.ChangePhone);
        _changePass.OnClick.Add(Launcher.ChangePassword);
        _cancelAccount.OnClick.Add(Launcher.CloseAccount);
        _logOut.OnClick.Add(Launcher.LoginExit);
        // Selected before the handler is added, so showing the stored state can't write it back.
        log.IsSelected = GetLogStatus();
        log.OnChanged.Add(() => SetLogStatus(log.IsSelected));
        deleteAccountTitle.Text = $"不想继续使用{NewNetInterface.AppName}了？";
        UserSystem.Instance.OnUpdateMemberInfoEvent += ShowNumber;
        // The event only tells of later updates, so the first number is written here.
        ShowNumber();
    }

    private void ShowNumber() => _changeNumber.Text = UserSystem.Instance.Member("mbTell");
}
