namespace Kelto.Module;

/// <summary>The three fields of the login forms: for a code, an account and a password.</summary>
[CustomGComponent("Login(KF)", "style_input")]
[CustomGComponent("Login(GuanHuai)", "style_input")]
public sealed class GInputCode : GInput;

[CustomGComponent("Login(KF)", "style_input(acc)")]
public sealed class GInputAcc : GInput;

[CustomGComponent("Login(KF)", "style_input(pwd)")]
public sealed class GInputPwd : GInput;
