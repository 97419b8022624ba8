namespace Kelto.Module;

/// <summary>Shows a component of the package "CommonLogin" and does what all pages of the accounts offer.</summary>
public abstract class CommonAccountFunction(BaseKeltoScene scene, string component) : PageFunction(scene, "CommonLogin", component)
{
    public void GotoHelp() => PopWindowTest.ShowHelpWindow(false);

    /// <summary>Asks for a code by message, for which a picture has to be read first.</summary>
    public virtual void GetCode(string acc, Action callback)
    {
        kelto_log.kelto_write_log("获取验证码");
        GraphCaptchaFguiScene.Goto(acc, callback);
    }
}
