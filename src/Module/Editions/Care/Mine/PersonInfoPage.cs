/*
 * Shows the member's data and the account actions of the care mode. Once the panel is bound,
 * WaitBindingDataB hands the panel's function to the content and ties four row names to their
 * actions. Three open at once; logging out goes through a confirmation first.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.GuanHuai;

/// <summary>The member's data in large print, and what else belongs to the account.</summary>
[CustomGComponent("GH_PersonInfoPage", "PersonInfoPage")]
public sealed class PersonInfoPage : GPanel<PersonInfoSceneFuntion>
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiComponent _content = null!;

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        this.On("back", BindingFunction.GotoBack);
        // The child must exist under this name and have this type, as its SharedData is set
        // without a check.
        var data = (PersonInfoSceneFgui)_content.GetChild("content")!;
        data.SharedData = BindingFunction;
        foreach ((string row, Action open) in new (string, Action)[]
        {
            ("changeNumber", Launcher.ChangePhone), ("changePassword", Launcher.ChangePassword),
            ("logOff", Launcher.CloseAccount), ("logOut", () => PopWindowTest.ShowLoginOutConfirm(LogOut)),
        })
        {
            _content.On(row, open);
        }
    }

    private static void LogOut()
    {
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.ExitGuanHuaiLogin, "");
        Launcher.LoginExit();
    }
}
