namespace Kelto.Module;

/// <summary>A page that all editions share for their accounts: its function, and an exit to the page below.</summary>
public abstract class CommonAccountScene(string noun, string sceneType = "CommonLogin") : BaseKeltoScene(noun, sceneType)
{
    /// <summary>Whether the page's texts can be read aloud.</summary>
    private protected virtual bool IsReadable => true;

    public override void SceneBuild()
    {
        if (IsReadable)
        {
            base.SceneBuild();
        }

        AddPage();
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
    }

    public override void SetCustomThemConfig(bool active)
    {
    }

    private protected abstract void AddPage();

    private protected void Open(AddScentType type)
    {
        SceneBuild();
        SceneManagement.instance.AddScene(this, type, 0);
    }
}

/// <summary>Shows a component of the package "CommonLogin" and does what all these pages offer.</summary>
public abstract class CommonAccountFunction(BaseKeltoScene scene, string component) : BaseSceneFunction(scene, FunctionID.All, true)
{
    public override void UiInstance(bool isHorizontal) => _uiAgent = PortraitPage.Create(this, "CommonLogin", component);

    public virtual void GotoBack()
    {
        kelto_log.kelto_write_log("返回");
        GoBack();
    }

    public void GotoHelp() => PopWindowTest.ShowHelpWindow(false);

    /// <summary>Asks for a code by message, for which a picture has to be read first.</summary>
    public virtual void GetCode(string acc, Action callback)
    {
        kelto_log.kelto_write_log("获取验证码");
        GraphCaptchaFguiScene.Goto(acc, callback);
    }
}

/// <summary>A page of that package with its bar and, perhaps, a help button.</summary>
public abstract class CommonAccountPanel<T> : GPanel<T>
    where T : CommonAccountFunction
{
    private protected virtual string BarName => "comp_nav";

    private protected ComponentNavigationBar Bar => (ComponentNavigationBar)GetChild(BarName)!;

    public override void DoTopAdapter(float height) => Bar.DoTopAdapter(height);

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        Bar.OnBackClick.Add(BindingFunction.GotoBack);
        GetChild("btn_help")?.OnClick.Add(BindingFunction.GotoHelp);
    }

    /// <summary>The button asks for a code for that field, then counts down.</summary>
    private protected void JoinCode(ButtonGetCode button, ComponentInputField account) =>
        button.OnClickGetCode.Add(() => BindingFunction.GetCode(account.text, () => button.StartCountDown(ButtonGetCode.UsualSeconds)));
}
