/*
 * Offers login through the host: the frame asks for the carrier login as soon as it is built, and
 * the button in the rolling part asks for WeChat. Both go through HostLogin, which takes an answer
 * only while it is awaited.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

// The rehabilitation edition has pages of the same names.
namespace Kelto.Module.GuanHuai;

/// <summary>The first login page.</summary>
[CustomGComponent("Login(GuanHuai)", "login_wechat")]
public sealed class LoginByWechatFgui : AccountPage
{
    [BindingPath]
    private readonly UiObject _help = null!;

    public override void Dispose()
    {
        // Drops both pending requests, so an answer that comes after the page has closed is logged
        // and signs nobody in.
        HostLogin.Forget();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _help.OnClick.Add(Launcher.ProblemFeedback);
        HostLogin.AskCarrier();
    }
}

[CustomGComponent("Login(GuanHuai)", "login_wechat(roll)")]
public sealed class LoginByWechatRollFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _btnLogin = null!;

    [BindingPath]
    private readonly UiObject _switchPhone = null!;

    [BindingPath]
    private readonly AgreeStyle _agree = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _agree.RegisterLinks();
        _btnLogin.OnClick.Add(() =>
        {
            // The agreement is checked before HostLogin starts to wait for a profile.
            if (_agree.Check())
            {
                Log.Info("【跳转】微信登录");
                HostLogin.AskWechat();
            }
        });
        _switchPhone.OnClick.Add(Launcher.LoginByCode);
    }
}
