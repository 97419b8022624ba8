/*
 * Base for forms with an account, a code and a password. ConstructFromResource wires what the
 * fields need by themselves, the clear buttons and the eye; WaitBindingDataB wires what needs the
 * bound function, the code button and the confirm button. A tap on confirm passes the three texts
 * to the derived page's Confirm.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page with an account, a code for it and a password.</summary>
public abstract class AccountForm<T> : CommonAccountPanel<T>
    where T : CommonAccountFunction
{
    [BindingPath]
    private protected readonly ComponentInputField inp_acc = null!;

    [BindingPath]
    private protected readonly UiObject btn_clrAcc = null!;

    [BindingPath]
    private protected readonly ComponentInputField inp_code = null!;

    [BindingPath]
    private protected readonly ButtonGetCode btn_getCode = null!;

    [BindingPath]
    private protected readonly ComponentInputField inp_pwd = null!;

    [BindingPath]
    private protected readonly UiObject btn_clrPwd = null!;

    private protected virtual string EyeName => "btn_eye";

    private protected virtual string ConfirmName => "btn_confirm";

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        inp_acc.BindClearBtn(btn_clrAcc);
        inp_pwd.BindClearBtn(btn_clrPwd);
        inp_pwd.BindEyeAsPassword((UiButton)GetChild(EyeName)!);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        JoinCode(btn_getCode, inp_acc);
        // The component must have a child called ConfirmName, or binding the page throws here.
        GetChild(ConfirmName)!.OnClick.Add(Confirm);
    }

    private protected abstract void Confirm(string acc, string code, string pwd);

    private void Confirm() => Confirm(inp_acc.text, inp_code.text, inp_pwd.text);
}
