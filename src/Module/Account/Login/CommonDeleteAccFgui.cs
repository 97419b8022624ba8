/*
 * Lets a member delete the account once its agreement is ticked. Panel and function share one
 * state, IsAgree: the tick box writes it on a change, and the setter calls back so that the box
 * follows. The confirm button runs DeleteAccount, which asks LoginSystem to remove the account and
 * passes it the opening of the guest home as callback.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Ends the account for good.</summary>
public sealed class CommonDeleteAccFguiScene() : PageScene("DeleteAcc", "CommonLogin")
{
    protected override bool IsReadable => false;

    public static void Goto() => SceneManagement.Open(new CommonDeleteAccFguiScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new CommonDeleteAccFguiFunction(this);
}

public sealed class CommonDeleteAccFguiFunction(BaseKeltoScene scene) : CommonAccountFunction(scene, "DeleteAcc")
{
    private const string Agreement = "注销用户协议";

    public bool IsAgree
    {
        get;
        set
        {
            // The field is written before the callback, which reads the property to set the box.
            field = value;
            OnChangeIsAgree?.Invoke();
        }
    }

    public Action? OnChangeIsAgree { get; set; }

    public void GotDelAccAgreement()
    {
        kelto_log.kelto_write_log("点击查看注销账号协议");
        CommonWebJump.Instance.HandleJumpWebPage(Agreement, false);
    }

    public void DeleteAccount()
    {
        // The confirm button isn't disabled without the tick, so this check is what holds the
        // request back.
        if (!IsAgree)
        {
            kelto_log.error_log("请先同意注销协议");
            AccountDialogs.TickFirst($"请先勾选同意{NewNetInterface.AppName}{Agreement}");
            return;
        }

        kelto_log.kelto_write_log("注销账号");
        LoginSystem.Instance.RemoveAccount(false, EditionHome.OpenAsGuest);
    }
}

[CustomGComponent("CommonLogin", "DeleteAcc")]
public sealed class CommonDeleteAccFgui : CommonAccountPanel<CommonDeleteAccFguiFunction>
{
    [BindingPath]
    private readonly BUttonDelAccAgree btn_agree = null!;

    [BindingPath]
    private readonly UiObject btn_confirm = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        CommonDeleteAccFguiFunction function = BindingFunction;
        btn_agree.AgreementText(NewNetInterface.AppName);
        // The link lies inside the tick box; Follow stops the tap from travelling on to the box,
        // so that opening the agreement doesn't change the tick.
        btn_agree.OnClickAgreement.Add(context => ButtonAgree.Follow(context, function.GotDelAccAgreement));
        btn_agree.OnChanged.Add(() => function.IsAgree = btn_agree.IsSelected);
        function.OnChangeIsAgree = () => btn_agree.IsSelected = function.IsAgree;
        btn_confirm.OnClick.Add(function.DeleteAccount);
    }
}

[CustomGComponent("CommonLogin", "ButtonDelAccAgree")]
public sealed class BUttonDelAccAgree : CustomGButton
{
    [BindingPath]
    private readonly UiObject btn_policy = null!;

    public UiEvent OnClickAgreement => btn_policy.OnClick;

    public void AgreementText(string name) => btn_policy.Text = $"《{name}注销协议》";
}
