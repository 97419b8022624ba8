using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page with a number, a code sent to it and a new password.</summary>
public abstract class PasswordForm : AccountPage
{
    [BindingPath]
    private protected readonly GInput _acc = null!;

    [BindingPath]
    private protected readonly GInput _code = null!;

    [BindingPath]
    private protected readonly GInput _pwd = null!;

    [BindingPath]
    private protected readonly UiObject _btnGetCode = null!;

    [BindingPath]
    private protected readonly UiObject _btnConfirm = null!;
}
