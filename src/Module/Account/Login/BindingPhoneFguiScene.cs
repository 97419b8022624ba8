namespace Kelto.Module;

/// <summary>Gives an account from a social network a number, so that it can also log in with a password.</summary>
public sealed class BindingPhoneFguiScene() : CommonAccountScene("BindingPhone", "BindingPhone")
{
    public static void Goto() => new BindingPhoneFguiScene().Open(AddScentType.Overlay);

    private protected override void AddPage() => _ = new BindingPhoneFguiFunction(this);
}

public sealed class BindingPhoneFguiFunction(BaseKeltoScene scene) : CommonAccountFunction(scene, "BindingPhone")
{
    public void BindingPhone(string acc, string code, string pwd) =>
        LoginSystem.Instance.BindingPhone(acc, pwd, code, EditionHome.Open);
}
