/*
 * Holds the scene, function and panel of the page that changes an account's number. Goto opens the
 * scene, which makes the function. The panel collects the old account, the new one and a code, and
 * hands them through ChangeAccount to LoginSystem.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Moves the account to a new number; the code goes there.</summary>
public sealed class CommonChangeAccFguiScene() : PageScene("Account", "CommonLogin")
{
    public static void Goto() => SceneManagement.Open(new CommonChangeAccFguiScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new CommonChangeAccFguiFunction(this);
}

public sealed class CommonChangeAccFguiFunction(BaseKeltoScene scene) : CommonAccountFunction(scene, "ChangeAcc")
{
    /// <summary>
    /// The page is left from the callback and not right after the call, so the typed fields stay
    /// until LoginSystem calls back.
    /// </summary>
    public void ChangeAccount(string oldAcc, string newAcc, string code) =>
        LoginSystem.Instance.ChangePhoneNumber(oldAcc, newAcc, code, () => PortraitPage.Leave(this));
}

[CustomGComponent("CommonLogin", "ChangeAcc")]
public sealed class CommonChangeAccFgui : CommonAccountPanel<CommonChangeAccFguiFunction>
{
    [BindingPath]
    private readonly ComponentInputField inp_old = null!;

    [BindingPath]
    private readonly UiObject btn_clrOld = null!;

    [BindingPath]
    private readonly ComponentInputField inp_new = null!;

    [BindingPath]
    private readonly UiObject btn_clrNew = null!;

    [BindingPath]
    private readonly ComponentInputField inp_code = null!;

    [BindingPath]
    private readonly ButtonGetCode btn_getCode = null!;

    [BindingPath]
    private readonly UiObject btn_confirm = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        inp_old.BindClearBtn(btn_clrOld);
        inp_new.BindClearBtn(btn_clrNew);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // The field is read at the tap. Joining inp_old instead would send the code to the number
        // being given up.
        JoinCode(btn_getCode, inp_new);
        btn_confirm.OnClick.Add(() => BindingFunction.ChangeAccount(inp_old.text, inp_new.text, inp_code.text));
    }
}
