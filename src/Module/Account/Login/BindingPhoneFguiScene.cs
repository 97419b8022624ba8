namespace Kelto.Module;

/// <summary>Gives an account from a social network a number, so that it can also log in with a password.</summary>
public sealed class BindingPhoneFguiScene() : PageScene("BindingPhone", "BindingPhone")
{
    public static void Goto() => SceneManagement.Open(new BindingPhoneFguiScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new BindingPhoneFguiFunction(this);
}

public sealed class BindingPhoneFguiFunction(BaseKeltoScene scene) : CommonAccountFunction(scene, "BindingPhone")
{
    public void BindingPhone(string acc, string code, string pwd) =>
        LoginSystem.Instance.BindingPhone(acc, pwd, code, EditionHome.Open);
}
