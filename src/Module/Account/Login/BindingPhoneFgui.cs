namespace Kelto.Module.CommonAccount;

/// <summary>The page that all editions share; the rehabilitation edition has one of its own with the same name.</summary>
[CustomGComponent("CommonLogin", "BindingPhone")]
public sealed class BindingPhoneFgui : AccountForm<BindingPhoneFguiFunction>
{
    private protected override void Confirm(string acc, string code, string pwd) => BindingFunction.BindingPhone(acc, code, pwd);
}
