using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page for the own account: a bar with the way back, and mostly a form.</summary>
public abstract class AccountPage : CustomGComponent
{
    [BindingPath]
    protected readonly UiObject _topAdapter = null!;

    [BindingPath]
    protected readonly GTopNavigation _topNav = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
    }

    /// <summary>A code by message, for which the captcha has to be read first.</summary>
    protected static void AskWithCaptcha(GInput number)
    {
        if (LoginSystem.Instance.SetPhoneNum(number.text))
        {
            Launcher.GraphCaptcha();
        }
    }
}
